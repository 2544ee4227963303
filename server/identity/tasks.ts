import { randomUUID } from 'node:crypto';

/**
 * Stores identity checks that take several requests. The first response contains the id of the check's task, and the
 * app sends it with the following requests. Users can find only their own tasks.
 */
export class Tasks<Task extends object> {
  private readonly byId = new Map<string, Task & { userId: number }>();

  /** Returns the new task's id. */
  open(userId: number, task: Task): string {
    const id = randomUUID();
    this.byId.set(id, { ...task, userId });
    return id;
  }

  find(userId: number, id: unknown): Task | undefined {
    const task = this.byId.get(String(id));
    return task?.userId === userId ? task : undefined;
  }
}

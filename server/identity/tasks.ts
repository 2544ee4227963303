import { randomUUID } from 'node:crypto';

/** Identity checks that take several requests, by the id that the app sends. Users can find only their own. */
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

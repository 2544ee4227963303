import { randomUUID } from 'node:crypto';

/** Checks that have begun, by an id that the app asks with. Somebody else's task does not exist. */
export class Tasks<Task extends object> {
  private readonly byId = new Map<string, Task & { userId: number }>();

  /** Answers the new task's id. */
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

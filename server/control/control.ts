import type { ControlCommands } from './contract';

type Name = keyof ControlCommands;
type Handler<N extends Name> = (command: ControlCommands[N]) => unknown;

/** The `/control` commands by which tests change the server. Each feature registers its own with `on`. */
export class Control {
  private readonly handlers = new Map<string, (command: never) => unknown>();

  on<N extends Name>(name: N, handler: Handler<N>) {
    this.handlers.set(name, handler);
  }

  /** Runs a command and returns {answer}, its result; undefined if there is no such command. */
  run(name: string, command: unknown): { answer: unknown } | undefined {
    const handler = this.handlers.get(name);
    return handler && { answer: handler(command as never) };
  }
}

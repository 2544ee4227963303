import type { ControlCommands } from './contract';

type Name = keyof ControlCommands;
type Handler<N extends Name> = (command: ControlCommands[N]) => unknown;

/** Features register their control commands here. */
export class Control {
  private readonly handlers = new Map<string, (command: never) => unknown>();

  on<N extends Name>(name: N, handler: Handler<N>) {
    this.handlers.set(name, handler);
  }

  /** Runs a command and returns its result; undefined if no feature handles it. */
  run(name: string, command: unknown): { answer: unknown } | undefined {
    const handler = this.handlers.get(name);
    return handler && { answer: handler(command as never) };
  }
}

import { handleMessage } from './handleMessage';
import { REAL_ENGINE_TYPE_HANDLER } from './messageHandlers';

type Handler = (message: unknown) => void;

/** Queues a message from the table's server for its handler. Only ping responses don't come through here. */
export function processGameTableMessages(type: number, message: unknown) {
  const handler = (REAL_ENGINE_TYPE_HANDLER as Partial<Record<number, Handler>>)[type] ?? missingHandler(type);
  void Promise.resolve().then(() => handleMessage(type, message, handler));
}

const missingHandler = (type: number) => () => {
  throw new Error(`No handler for message number ${type}`);
};

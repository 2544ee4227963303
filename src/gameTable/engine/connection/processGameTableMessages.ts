import { handleMessage } from './handleMessage';
import { REAL_ENGINE_TYPE_HANDLER } from './messageHandlers';
import { runAfterGestures } from './messageQueue';

type Handler = (message: unknown) => void;

/** Receives every message of the table's server except ping answers. Returns at once; the message is queued. */
export function processGameTableMessages(type: number, message: unknown) {
  const handler = (REAL_ENGINE_TYPE_HANDLER as Partial<Record<number, Handler>>)[type] ?? missingHandler(type);
  runAfterGestures(() => handleMessage(type, message, handler));
}

const missingHandler = (type: number) => () => {
  throw new Error(`No handler for message number ${type}`);
};

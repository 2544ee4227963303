import { handleMessage } from './handleMessage';
import { REAL_ENGINE_TYPE_HANDLER } from './messageHandlers';
import { runAfterGestures } from './messageQueue';

type Handler = (message: unknown) => void;

/** Every message of the table's server, ping answers aside. Returns at once; the message is handled in its turn. */
export function processGameTableMessages(type: number, message: unknown) {
  const handler = (REAL_ENGINE_TYPE_HANDLER as Partial<Record<number, Handler>>)[type] ?? refuse(type);
  runAfterGestures(() => handleMessage(type, message, handler));
}

const refuse = (type: number) => () => {
  throw new Error(`No handler for message number ${type}`);
};

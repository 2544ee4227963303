import { timeLimit } from './awakeTime';
import { inBrowser } from './system';

const IDLE_MS = 60_000;
const FIRST_TRY_MS = 5_000;
const RECONNECT_MS = 2_000;

let lastReplyAt = Date.now();

export const markReplyReceived = () => {
  lastReplyAt = Date.now();
};

const hasResponse = (error: unknown) => Boolean((error as { response?: unknown } | undefined)?.response);

/**
 * After a minute without responses, a phone may reuse a dead connection and wait until the time limit. So the first try
 * is cut short and the request repeated. It is also repeated after an immediate failure, because the network returns a
 * moment later than the player. `limitMs`: when `signal` aborts both tries.
 */
export async function requestAfterIdle<Reply>(
  send: (signal: AbortSignal) => Promise<Reply>,
  signal: AbortSignal,
  limitMs: number,
): Promise<Reply> {
  if (Date.now() - lastReplyAt < IDLE_MS) return send(signal);
  // Browsers drop dead connections themselves.
  const firstTry = inBrowser ? undefined : timeLimit(Math.min(FIRST_TRY_MS, limitMs / 2));
  try {
    return await send(firstTry?.signal ?? signal);
  } catch (error) {
    if (signal.aborted || hasResponse(error)) throw error;
    if (!firstTry?.signal.aborted) await new Promise((resolve) => setTimeout(resolve, RECONNECT_MS));
    return await send(signal);
  } finally {
    firstTry?.stop();
  }
}

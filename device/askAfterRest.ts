import { timeLimit } from './awakeTime';
import { inBrowser } from './system';

const REST_MS = 60_000;
const FIRST_TRY_MS = 5_000;

let lastReplyAt = Date.now();

export const noteReply = () => {
  lastReplyAt = Date.now();
};

/**
 * After a rest a phone takes up its old connections, and may wait on a dead one for as long as it is let. So the first
 * try is cut short, and the call sent anew. `limitMs`: when `signal` ends both.
 */
export async function askAfterRest<Reply>(
  ask: (signal: AbortSignal) => Promise<Reply>,
  signal: AbortSignal,
  limitMs: number,
): Promise<Reply> {
  if (inBrowser || Date.now() - lastReplyAt < REST_MS) return ask(signal);
  const firstTry = timeLimit(Math.min(FIRST_TRY_MS, limitMs / 2));
  try {
    return await ask(firstTry.signal);
  } catch (error) {
    if (!firstTry.signal.aborted) throw error;
    return await ask(signal);
  } finally {
    firstTry.stop();
  }
}

import { timeLimit } from './awakeTime';
import { inBrowser } from './system';

const REST_MS = 60_000;
const FIRST_TRY_MS = 5_000;
const LINE_COMES_MS = 2_000;

let lastReplyAt = Date.now();

export const noteReply = () => {
  lastReplyAt = Date.now();
};

const isAnswer = (error: unknown) => Boolean((error as { response?: unknown } | undefined)?.response);

/**
 * After a rest a phone takes up its old connections, and may wait on a dead one for as long as it is let. So the first
 * try is cut short, and the call sent anew. It is also sent anew where it has failed at once, since the line comes back
 * a moment later than the player. `limitMs`: when `signal` ends both.
 */
export async function askAfterRest<Reply>(
  ask: (signal: AbortSignal) => Promise<Reply>,
  signal: AbortSignal,
  limitMs: number,
): Promise<Reply> {
  if (Date.now() - lastReplyAt < REST_MS) return ask(signal);
  // A browser gives up dead connections by itself.
  const firstTry = inBrowser ? undefined : timeLimit(Math.min(FIRST_TRY_MS, limitMs / 2));
  try {
    return await ask(firstTry?.signal ?? signal);
  } catch (error) {
    if (signal.aborted || isAnswer(error)) throw error;
    if (!firstTry?.signal.aborted) await new Promise((resolve) => setTimeout(resolve, LINE_COMES_MS));
    return await ask(signal);
  } finally {
    firstTry?.stop();
  }
}

import { timeLimit } from './awakeTime';
import { onConnectionReturn } from './connectionReturn';
import { inBrowser } from './system';

const IDLE_MS = 60_000;
const FIRST_TRY_LIMIT_MS = 5_000;
const RETRY_DELAY_MS = 2_000;
/** A younger request needs no help when the connection returns: lost packets are sent again soon at first. */
const MIN_STUCK_MS = 3_000;

let lastReplyAt = Date.now();

/** To be called after each response, for any request. */
export const markReplyReceived = () => {
  lastReplyAt = Date.now();
};

const hasResponse = (error: unknown) => Boolean((error as { response?: unknown } | undefined)?.response);

type Send<Reply> = (signal: AbortSignal) => Promise<Reply>;

/**
 * Sends the request a second time if it is stuck when the connection returns, as it could hang for long after a gap. The
 * first response counts: on a slow connection, that may be the one to the first try.
 */
async function sendAgainOnReturn<Reply>(send: Send<Reply>, signal: AbortSignal): Promise<Reply> {
  const sentAt = Date.now();
  const tries = new AbortController();
  const abort = () => tries.abort();
  signal.addEventListener('abort', abort);
  // If the time is up before a repeated request is sent, the signal has already sent its only event.
  if (signal.aborted) abort();
  let stopListening = () => {};
  try {
    return await new Promise<Reply>((resolve, reject) => {
      let running = 0;
      const start = () => {
        running += 1;
        send(tries.signal).then(resolve, (error) => {
          running -= 1;
          if (running === 0 || hasResponse(error)) reject(error);
        });
      };
      start();
      stopListening = onConnectionReturn(() => {
        if (Date.now() - sentAt < MIN_STUCK_MS) return;
        stopListening();
        start();
      });
    });
  } finally {
    stopListening();
    signal.removeEventListener('abort', abort);
    // End the slower try.
    abort();
  }
}

/**
 * Only for requests that are safe to repeat. If there was no response for a minute, a failed request is sent again: the
 * phone may have used a dead connection (so the first try has a shorter time limit), or the player has just returned to
 * the app, and the network needs another moment. `limitMs` is the time after which `signal` aborts.
 */
export async function requestAfterIdle<Reply>(
  sendOnce: Send<Reply>,
  signal: AbortSignal,
  limitMs: number,
): Promise<Reply> {
  const send = (limit: AbortSignal) => sendAgainOnReturn(sendOnce, limit);
  if (Date.now() - lastReplyAt < IDLE_MS) return send(signal);
  // Browsers drop dead connections themselves.
  const firstTry = inBrowser ? undefined : timeLimit(Math.min(FIRST_TRY_LIMIT_MS, limitMs / 2));
  try {
    return await send(firstTry?.signal ?? signal);
  } catch (error) {
    if (signal.aborted || hasResponse(error)) throw error;
    if (!firstTry?.signal.aborted) await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    return await send(signal);
  } finally {
    firstTry?.stop();
  }
}

import { awakeTimeout } from './awakeTime';
import { onConnectionReturn } from './connectionReturn';
import { inBrowser } from './system';

const IDLE_MS = 60_000;
/** How long the first request after a pause may take before a second one is sent. */
const MAX_PATIENCE_MS = 5_000;
const RETRY_DELAY_MS = 2_000;
/** When the connection returns, a younger request isn't sent again: the system soon repeats its lost packets. */
const MIN_STUCK_MS = 3_000;

let lastReplyAt = Date.now();

/** To be called after each response, for any request. */
export const markReplyReceived = () => {
  lastReplyAt = Date.now();
};

const hasResponse = (error: unknown) => Boolean((error as { response?: unknown } | undefined)?.response);

type Send<Reply> = (signal: AbortSignal) => Promise<Reply>;

/**
 * Sends a request. If it has no response after `patienceMs`, or when the connection returns after a gap, sends another
 * one beside the first, which could hang for long. The first response counts: on a slow connection, that may be the one
 * to the first request.
 */
async function sendAgainIfStuck<Reply>(send: Send<Reply>, signal: AbortSignal, patienceMs?: number): Promise<Reply> {
  const requests = new AbortController();
  const abort = () => requests.abort();
  signal.addEventListener('abort', abort);
  // A signal that is already aborted sends no event.
  if (signal.aborted) abort();
  let stopListening = () => {};
  let stopTimer = () => {};
  try {
    return await new Promise<Reply>((resolve, reject) => {
      let running = 0;
      let sentAt = 0;
      const start = () => {
        sentAt = Date.now();
        running += 1;
        send(requests.signal).then(resolve, (error) => {
          running -= 1;
          if (running === 0 || hasResponse(error)) reject(error);
        });
      };
      start();
      if (patienceMs) stopTimer = awakeTimeout(start, patienceMs);
      stopListening = onConnectionReturn(() => {
        if (Date.now() - sentAt < MIN_STUCK_MS) return;
        stopListening();
        stopTimer();
        start();
      });
    });
  } finally {
    stopListening();
    stopTimer();
    signal.removeEventListener('abort', abort);
    // End the slower request.
    abort();
  }
}

/**
 * Only for requests that are safe to repeat. If there was no response for a minute, the phone may use a dead
 * connection, so a slow request is sent again. A failed one is, too: the player may have just returned to the app, and
 * the network needs another moment. `limitMs` is the time after which `signal` aborts.
 */
export async function requestAfterIdle<Reply>(send: Send<Reply>, signal: AbortSignal, limitMs: number): Promise<Reply> {
  if (Date.now() - lastReplyAt < IDLE_MS) return sendAgainIfStuck(send, signal);
  // Browsers drop dead connections themselves.
  const patienceMs = inBrowser ? undefined : Math.min(MAX_PATIENCE_MS, limitMs / 2);
  try {
    return await sendAgainIfStuck(send, signal, patienceMs);
  } catch (error) {
    if (signal.aborted || hasResponse(error)) throw error;
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    return sendAgainIfStuck(send, signal);
  }
}

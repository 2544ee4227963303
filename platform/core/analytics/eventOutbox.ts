import { onAppState } from '@/device/appState';
import { timeLimit } from '@/device/awakeTime';
import { deviceId } from '@/device/deviceInfo';
import { newId } from '@/device/ids';
import { preferences } from '@/device/storage';
import { pageOrigin } from '@/device/system';
import { redactRecord } from '@/protocol/redact';
import { TorvexPlatform } from '../registry/TorvexPlatform';

/**
 * All analytics events and error reports leave the app through here:
 * 1. `sendEvent` removes secrets from an event and adds it to `waiting`.
 * 2. A second later, `flush` stores the waiting events on the device and sends them to the server in one batch.
 * 3. Events that the server has not accepted go out with a later batch, if necessary after a restart.
 */

/** The kind of external service that an event is for. */
export type EventService = 'analytics' | 'engagement' | 'conversion' | 'attribution' | 'errors';

/** An event contains its time, user and id, because it may arrive late, twice, or after another user has signed in. */
interface WaitingEvent {
  id: string;
  time: number;
  userId?: string;
  service: EventService;
  name: string;
  properties: Record<string, unknown>;
}

const BATCH_DELAY_MS = 1_000;
/** A batch without a response counts as failed after this time. */
const RESPONSE_TIMEOUT_MS = 60_000;
/** How long new events are stored, but not sent yet, after a failure: each would send the whole backlog again. */
const FAILURE_PAUSE_MS = 60_000;
const MAX_WAITING = 500;
/** In characters of up to three bytes each: browsers refuse `keepalive` requests of more than 64 KB. */
const MAX_KEEPALIVE_LENGTH = 20_000;
const STORAGE_PREFIX = 'waiting_events_';

const serverUrl = process.env.EXPO_PUBLIC_EVENTS_URL ?? (pageOrigin && `${pageOrigin}/events`);
/** Each browser window stores its own events. */
const storageKey = STORAGE_PREFIX + newId();
let waiting: WaitingEvent[] = [];
const inFlight = new Set<WaitingEvent>();
let runningBatches = 0;
/** Set while events are collected for the next batch. */
let timer: ReturnType<typeof setTimeout> | undefined;
/** Set for a while after a failure. */
let pause: ReturnType<typeof setTimeout> | undefined;

/** Stores the unsent events, so that they survive a restart. */
const storeWaiting = () =>
  (waiting.length > 0 ? preferences.set(storageKey, JSON.stringify(waiting)) : preferences.remove(storageKey)).catch(
    () => {},
  );

/** Returns whether the server has accepted the events. */
async function send(events: WaitingEvent[]): Promise<boolean> {
  const installationId = await deviceId().catch(() => '');
  const body = JSON.stringify(events.map((event) => ({ ...event, installationId })));
  // `keepalive` lets the last batch finish while the page closes.
  const keepalive = body.length <= MAX_KEEPALIVE_LENGTH;
  const headers = { 'Content-Type': 'application/json' };
  const { signal, stop } = timeLimit(RESPONSE_TIMEOUT_MS);
  const reply = await fetch(serverUrl as string, { method: 'POST', headers, body, keepalive, signal })
    .catch(() => undefined)
    .finally(stop);
  if (reply?.ok) return true;
  clearTimeout(pause);
  pause = setTimeout(() => {
    pause = undefined;
  }, FAILURE_PAUSE_MS);
  return false;
}

/** Sends all waiting events that are not being sent already. If that fails, the next call sends them again. */
async function flush() {
  clearTimeout(timer);
  clearTimeout(pause);
  timer = pause = undefined;
  const batch = waiting.filter((event) => !inFlight.has(event));
  if (batch.length === 0) return;
  for (const event of batch) inFlight.add(event);
  void storeWaiting();
  runningBatches += 1;
  const isAccepted = await send(batch);
  runningBatches -= 1;
  if (isAccepted) waiting = waiting.filter((event) => !batch.includes(event));
  for (const event of batch) inFlight.delete(event);
  if (!isAccepted) return;
  void storeWaiting();
  if (waiting.length > 0) scheduleBatch();
}

function scheduleBatch() {
  timer ??= setTimeout(() => {
    timer = undefined;
    // If the server is stuck, a request for each batch would use up the connections that the app's other calls need.
    const mustWait = pause !== undefined || runningBatches > 0;
    void (mustWait ? storeWaiting() : flush());
  }, BATCH_DELAY_MS);
}

/** Doesn't wait for a running batch, as the page may be closing. But if two are running, the server may be stuck. */
const flushBeforeLeaving = () => void (runningBatches < 2 ? flush() : storeWaiting());

function queue(events: WaitingEvent[]) {
  if (events.length === 0) return;
  waiting = [...waiting, ...events].slice(-MAX_WAITING);
  scheduleBatch();
}

/** Queues the events of earlier launches. Another window may send them too: the server recognises them by their id. */
async function loadStoredEvents() {
  const keys = (await preferences.keys()).filter((key) => key.startsWith(STORAGE_PREFIX) && key !== storageKey);
  const texts = await preferences.getMany(keys);
  for (const [, text] of texts) queue(parseEvents(text));
  // Store them here before removing the old records: if the app closes in between, they are duplicated, not lost.
  await storeWaiting();
  await preferences.remove(...keys);
}

/**
 * Sends the unsent events now, because the app is about to crash, and might do so at each start. Stores them as well,
 * in case the phone is offline.
 */
export async function sendEventsBeforeCrash() {
  await Promise.all([storeWaiting(), flush()]);
}

/** Returns no events for a damaged record, so that the other records are still read. */
function parseEvents(text: string | null): WaitingEvent[] {
  try {
    const events = JSON.parse(text || '[]');
    return Array.isArray(events) ? events : [];
  } catch {
    return [];
  }
}

if (serverUrl) {
  onAppState((state) => state !== 'active' && flushBeforeLeaving());
  loadStoredEvents().catch(() => {});
}

/** Queues an event. Never throws: an event that cannot be serialised is dropped. */
export function sendEvent(service: EventService, name: string, properties: Record<string, unknown> = {}) {
  if (!serverUrl) return;
  try {
    const userId = TorvexPlatform.getStoreInstance()?.getState().authStore?.userId || undefined;
    queue([{ id: newId(), time: Date.now(), userId, service, name, properties: redactRecord(properties) }]);
  } catch {
    // The event is dropped.
  }
}

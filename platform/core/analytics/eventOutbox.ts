import { onAppState } from '@/device/appState';
import { deviceId } from '@/device/facts';
import { newId } from '@/device/ids';
import { lastWords } from '@/device/lastWords';
import { preferences } from '@/device/storage';
import { pageOrigin } from '@/device/system';
import { redacted } from '@/protocol/redact';
import { TorvexPlatform } from '../registry/TorvexPlatform';

/** The outside services, each with its own kind of events. */
export type EventService = 'analytics' | 'engagement' | 'conversion' | 'attribution' | 'errors';

/** Says itself when it happened and to whom: it may arrive late, twice, or when somebody else is signed in. */
interface WaitingEvent {
  id: string;
  time: number;
  userId?: string;
  service: EventService;
  name: string;
  properties: Record<string, unknown>;
}

const BATCH_DELAY_MS = 1_000;
const MOST_WAITING = 500;
/** Characters. A request that may outlive its page is refused from 64 KB on, whether the page closes or not. */
const MOST_OUTLIVING = 20_000;
const KEPT = 'waiting_events_';

const address = process.env.EXPO_PUBLIC_EVENTS_URL ?? (pageOrigin && `${pageOrigin}/events`);
/** Each window of a browser keeps its own. */
const keptHere = KEPT + newId();
let waiting: WaitingEvent[] = [];
const underWay = new Set<WaitingEvent>();
let timer: ReturnType<typeof setTimeout> | undefined;

/** What has not arrived yet outlives the app. */
const keep = () =>
  (waiting.length > 0 ? preferences.set(keptHere, JSON.stringify(waiting)) : preferences.remove(keptHere)).catch(
    () => {},
  );

/** Whether the service has taken them. */
async function send(events: WaitingEvent[]): Promise<boolean> {
  const installationId = await deviceId().catch(() => '');
  const body = JSON.stringify(events.map((event) => ({ ...event, installationId })));
  try {
    // "keepalive" lets the last batch out while the page closes.
    const reply = await fetch(address as string, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
      keepalive: body.length <= MOST_OUTLIVING,
    });
    return reply.ok;
  } catch {
    return false;
  }
}

/** What is not taken goes again with the next event. */
async function flush() {
  clearTimeout(timer);
  timer = undefined;
  const batch = waiting.filter((event) => !underWay.has(event));
  if (batch.length === 0) return;
  for (const event of batch) underWay.add(event);
  void keep();
  const isTaken = await send(batch);
  if (isTaken) waiting = waiting.filter((event) => !batch.includes(event));
  for (const event of batch) underWay.delete(event);
  if (isTaken) void keep();
}

function add(events: WaitingEvent[]) {
  if (events.length === 0) return;
  waiting = [...waiting, ...events].slice(-MOST_WAITING);
  timer ??= setTimeout(() => void flush(), BATCH_DELAY_MS);
}

/** Those of earlier starts. Another window may be sending them too: the service knows each by its id. */
async function takeUpKept() {
  const keys = (await preferences.keys()).filter((key) => key.startsWith(KEPT) && key !== keptHere);
  const texts = await preferences.getMany(keys);
  for (const [, text] of texts) add(eventsIn(text));
  add(eventsIn(await lastWords.read()));
  // Kept here before they go there: an app that is closed in between has them twice, and loses none.
  await keep();
  await preferences.remove(...keys);
  lastWords.forget();
}

/** For the moment before a crash. */
export function keepLastEvents() {
  try {
    if (waiting.length > 0) lastWords.keep(JSON.stringify(waiting));
  } catch {
    // Lost.
  }
}

/** One damaged record must not cost the others. */
function eventsIn(text: string | null): WaitingEvent[] {
  try {
    const events = JSON.parse(text || '[]');
    return Array.isArray(events) ? events : [];
  } catch {
    return [];
  }
}

if (address) {
  onAppState((state) => state !== 'active' && void flush());
  takeUpKept().catch(() => {});
}

/**
 * Every event leaves the app through here, several at a time, and none with a secret in it. Never fails: one that
 * cannot be written down is dropped.
 */
export function sendEvent(service: EventService, name: string, properties: Record<string, unknown> = {}) {
  if (!address) return;
  try {
    const userId = TorvexPlatform.getStoreInstance()?.getState().authStore?.userId || undefined;
    add([{ id: newId(), time: Date.now(), userId, service, name, properties: redacted(properties) }]);
  } catch {
    // Lost.
  }
}

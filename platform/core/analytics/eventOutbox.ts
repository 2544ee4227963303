import { onAppState } from '@/device/appState';
import { pageOrigin } from '@/device/system';
import { redacted } from '@/protocol/redact';

/** The outside services, each with its own kind of events. */
export type EventService = 'analytics' | 'engagement' | 'conversion' | 'attribution' | 'errors';

interface WaitingEvent {
  service: EventService;
  name: string;
  properties: Record<string, unknown>;
}

const BATCH_DELAY_MS = 1_000;
const MOST_WAITING = 500;
/** Characters. A request that may outlive its page is refused from 64 KB on, whether the page closes or not. */
const MOST_OUTLIVING = 20_000;

const address = process.env.EXPO_PUBLIC_EVENTS_URL ?? (pageOrigin && `${pageOrigin}/events`);
let waiting: WaitingEvent[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

async function flush() {
  clearTimeout(timer);
  timer = undefined;
  if (!address || waiting.length === 0) return;
  const batch = waiting;
  waiting = [];
  const body = JSON.stringify(batch);
  try {
    // "keepalive" lets the last batch out while the page closes.
    await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
      keepalive: body.length <= MOST_OUTLIVING,
    });
  } catch {
    // Offline: they go with the next event.
    waiting = [...batch, ...waiting].slice(-MOST_WAITING);
  }
}

if (address) onAppState((state) => state !== 'active' && void flush());

/**
 * Every event leaves the app through here, several at a time, and none with a secret in it. Never fails: one that
 * cannot be written down is dropped.
 */
export function sendEvent(service: EventService, name: string, properties: Record<string, unknown> = {}) {
  if (!address) return;
  try {
    waiting.push({ service, name, properties: redacted(properties) });
  } catch {
    return;
  }
  timer ??= setTimeout(() => void flush(), BATCH_DELAY_MS);
}

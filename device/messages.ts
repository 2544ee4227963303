import { frontTimeout } from './awakeTime';

/** What the app says over whatever screen is open. Drawn by <MessageLayer />, which the root mounts once. */
export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}
export interface AlertMessage {
  title: string;
  message?: string;
  /** One "OK" when none are given. */
  buttons?: AlertButton[];
  /** Whether a tap beside it or the back key closes it. True when not said. */
  cancelable?: boolean;
  onCancel?: () => void;
}
export interface ToastMessage {
  text: string;
  durationMs: number;
  place: 'bottom' | 'center' | 'top';
}
export interface SnackbarMessage {
  text: string;
  /** Infinity: until its button is pressed or a newer one comes. */
  durationMs: number;
  backgroundColor?: string;
  action?: { text: string; color?: string; onPress: () => void };
}
interface ShownMessages {
  alerts: readonly AlertMessage[];
  toast?: ToastMessage;
  snackbar?: SnackbarMessage;
  /** Where messages can be drawn, newest last: the root, and each popup that has a window of its own. */
  places: readonly object[];
}

export const SHORT_MS = 2_000;
export const LONG_MS = 3_500;

let shown: ShownMessages = { alerts: [], places: [] };
const listeners = new Set<() => void>();

function change(part: Partial<ShownMessages>) {
  shown = { ...shown, ...part };
  for (const listener of listeners) listener();
}

export const shownMessages = () => shown;

export function onMessages(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function addMessagePlace(place: object): () => void {
  change({ places: [...shown.places, place] });
  return () => change({ places: shown.places.filter((other) => other !== place) });
}

export const showAlert = (alert: AlertMessage) => change({ alerts: [...shown.alerts, alert] });
export const closeAlert = (alert: AlertMessage) =>
  change({ alerts: shown.alerts.filter((waiting) => waiting !== alert) });

type PassingMessage = ToastMessage | SnackbarMessage;

/**
 * Messages that go by themselves, one after the other. Each can be read before a newer one takes its place, unless that
 * says the same, and none goes while the app is in the background.
 */
function inTurn<M extends PassingMessage>(current: () => M | undefined, draw: (message?: M) => void) {
  let waiting: M[] = [];
  let read: M | undefined;
  const open = (message?: M) => {
    draw(message);
    if (!message) return;
    frontTimeout(() => {
      read = message;
      if (waiting.length > 0) close(message);
    }, SHORT_MS);
    if (Number.isFinite(message.durationMs)) frontTimeout(() => close(message), message.durationMs);
  };
  const close = (message: M) => current() === message && open(waiting.shift());
  const show = (message: M) => {
    const last = current();
    waiting = waiting.filter(({ text }) => text !== message.text);
    if (!last || last === read || last.text === message.text) open(message);
    else waiting.push(message);
  };
  return { show, close };
}

const toasts = inTurn<ToastMessage>(
  () => shown.toast,
  (toast) => change({ toast }),
);
const snackbars = inTurn<SnackbarMessage>(
  () => shown.snackbar,
  (snackbar) => change({ snackbar }),
);

export const showToast = (text: string, { durationMs = SHORT_MS, place = 'bottom' as ToastMessage['place'] } = {}) =>
  toasts.show({ text, durationMs, place });

export const showSnackbar = (text: string, options: Partial<Omit<SnackbarMessage, 'text'>> = {}) =>
  snackbars.show({ durationMs: LONG_MS, ...options, text });

export const closeSnackbar = snackbars.close;

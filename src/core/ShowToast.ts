import { showToast } from '@/device/messages';
import { showToastMessage } from '@/platform';

const SHORT_MS = 2_000;

/** Shows a short message at the bottom of the screen. */
export const ShowToast = (message: string) => showToastMessage(message);

/** For messages about an open sheet: a toast at the bottom would cover the sheet's text. */
export const ShowToastOnTop = (message: string) => showToast(message, { place: 'top' });

/** Currently unused. A `duration` above the usual one, in milliseconds, shows the message for longer. */
export function ToastMessage({ message = '', duration = SHORT_MS }) {
  const atBottom = true;
  const long = duration > SHORT_MS;
  showToastMessage(message, atBottom, long);
}

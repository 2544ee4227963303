import { showToast } from '@/device/messages';
import { showToastMessage } from '@/platform';

const SHORT_MS = 2_000;

export const ShowToast = (message: string) => showToastMessage(message);

/** For messages about an open sheet: a toast at the bottom would cover the sheet's text. */
export const ShowToastOnTop = (message: string) => showToast(message, { place: 'top' });

/** Shows a long toast if `duration` exceeds the usual one. */
export const ToastMessage = ({ message = '', duration = SHORT_MS }) =>
  showToastMessage(message, true, duration > SHORT_MS);

import { showToast } from '@/device/messages';
import { showToastMessage } from '@/platform';

const SHORT_MS = 2_000;

export const ShowToast = (message: string) => showToastMessage(message);

/** For what is said beside a sheet: at the bottom it would hide the sheet's words. */
export const ShowToastOnTop = (message: string) => showToast(message, { place: 'top' });

/** Longer than usual when more time is asked for. */
export const ToastMessage = ({ message = '', duration = SHORT_MS }) =>
  showToastMessage(message, true, duration > SHORT_MS);

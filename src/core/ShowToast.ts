import { showToastMessage } from '@/platform';

const SHORT_MS = 2_000;

export const ShowToast = (message: string) => showToastMessage(message);

/** Longer than usual when more time is asked for. */
export const ToastMessage = ({ message = '', duration = SHORT_MS }) =>
  showToastMessage(message, true, duration > SHORT_MS);

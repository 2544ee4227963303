import { TOAST } from './TOAST';

interface ToastEvent {
  /** The toast to show. Anything else hides the current one. */
  type?: string;
  /** If set, the event only applies while this toast is shown. */
  targetToast?: string;
}

export function nextToast(current: TOAST, { type, targetToast }: ToastEvent): TOAST {
  if (targetToast && targetToast !== current) return current;
  return type === TOAST.FINAL_TURN || type === TOAST.NO_MOVE_POSSIBLE ? type : TOAST.NONE;
}

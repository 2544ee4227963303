import { TOAST } from './TOAST';

/** An event that clears a toast by name does not affect any other toast. */
export function nextToast(current: TOAST, { type, targetToast }: { type?: string; targetToast?: string }): TOAST {
  if (targetToast && targetToast !== current) return current;
  return type === TOAST.FINAL_TURN || type === TOAST.NO_MOVE_POSSIBLE ? type : TOAST.NONE;
}

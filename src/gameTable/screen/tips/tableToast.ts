import { TOAST } from './TOAST';

/** A toast that clears another one by name leaves every other alone. */
export function nextToast(current: TOAST, { type, targetToast }: { type?: string; targetToast?: string }): TOAST {
  if (targetToast && targetToast !== current) return current;
  return type === TOAST.FINAL_TURN || type === TOAST.NO_MOVE_POSSIBLE ? type : TOAST.NONE;
}

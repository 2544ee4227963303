import { onBackKey } from '@/device/backKey';

/** Calls only this handler when the back key is pressed, until the returned function is called. */
export function handleAndroidBackButton(handler?: () => void): (() => void) | undefined {
  if (!handler) return undefined;
  return onBackKey(() => {
    handler();
    return true;
  });
}

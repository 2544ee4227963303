import { onBackKey } from '@/device/backKey';

/** Sends the back key only to this handler, until the returned function is called. */
export function handleAndroidBackButton(handler?: () => void): (() => void) | undefined {
  if (!handler) return undefined;
  return onBackKey(() => {
    handler();
    return true;
  });
}

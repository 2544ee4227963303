import { onBackKey } from '@/device/backKey';

/** Takes the back key for the handler alone, until the answer is called. */
export function handleAndroidBackButton(handler?: () => void): (() => void) | undefined {
  if (!handler) return undefined;
  return onBackKey(() => {
    handler();
    return true;
  });
}

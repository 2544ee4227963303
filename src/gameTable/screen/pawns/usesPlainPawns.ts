import { deviceInfo } from '@/device/deviceInfo';
import { system } from '@/device/system';

/** Android 8. */
const MIN_API_LEVEL = 26;

/**
 * Whether pawns keep their size and marks while they walk, without a trail, because the phone is slow at rendering
 * views that change while they move. The environment variable turns this on elsewhere, for tests.
 */
export function usesPlainPawns(): boolean {
  const { apiLevel, manufacturer } = deviceInfo();
  const isSlow = (apiLevel || MIN_API_LEVEL) < MIN_API_LEVEL || manufacturer.toLowerCase() === 'huawei';
  return process.env.EXPO_PUBLIC_PLAIN_PAWNS === '1' || (system === 'android' && isSlow);
}

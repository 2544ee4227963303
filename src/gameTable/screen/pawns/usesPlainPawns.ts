import { deviceInfo } from '@/device/deviceInfo';
import { system } from '@/device/system';

const MIN_API_LEVEL = 26;

/**
 * Old phones and those of one manufacturer are bad at rendering views that change their look while moving. There, pawns
 * keep their size and marks while they walk, without a trail. The variable is for testing this elsewhere.
 */
export function usesPlainPawns(): boolean {
  const { apiLevel, manufacturer } = deviceInfo();
  const isWeak = (apiLevel || MIN_API_LEVEL) < MIN_API_LEVEL || manufacturer.toLowerCase() === 'huawei';
  return process.env.EXPO_PUBLIC_PLAIN_PAWNS === '1' || (system === 'android' && isWeak);
}

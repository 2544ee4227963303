import { deviceFacts } from '@/device/facts';
import { system } from '@/device/system';

const FIRST_GOOD_API_LEVEL = 26;

/**
 * Old phones and those of one maker draw badly what changes its look on the way: there a pawn keeps its size and
 * marks while it walks, and leaves no trail. The setting is for trying this elsewhere.
 */
export function usesPlainPawns(): boolean {
  const { apiLevel, manufacturer } = deviceFacts();
  const isWeak = (apiLevel || FIRST_GOOD_API_LEVEL) < FIRST_GOOD_API_LEVEL || manufacturer.toLowerCase() === 'huawei';
  return process.env.EXPO_PUBLIC_PLAIN_PAWNS === '1' || (system === 'android' && isWeak);
}

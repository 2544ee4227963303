import { system } from '@/device/system';
import { TorvexPlatform } from '../registry/TorvexPlatform';

export const isIos = (): boolean => system === 'ios';
export const iOSDevice = isIos;

export const isFreeApp = (): boolean => Boolean(TorvexPlatform.getFreeAppConfig());

/** Whether this build follows the Play Store's rules. Despite the name, the free edition does too. */
export const isPaidPlaystoreFlavour = (): boolean => Boolean(TorvexPlatform.getUrls()?.IS_PLAYSTORE_APP);
/** There is no lite edition so far. */
export const isLiteFlavour = (): boolean => false;

export const MissionAppType = { android: 'android', androidPlaystore: 'app-playstore', ios: 'ios' } as const;

export function getMissionsAppType(): string {
  if (isIos()) return MissionAppType.ios;
  return isPaidPlaystoreFlavour() ? MissionAppType.androidPlaystore : MissionAppType.android;
}

import { deviceFacts, deviceId } from '@/device/facts';
import { installedApps } from '@/device/installedApps';
import { openLink } from '@/device/links';
import { isReachable } from '@/device/reachability';
import { system } from '@/device/system';
import { BASE_PLAYSOTRE_LINK } from '../constants';

export { isUPIRegistered } from '@/device/installedApps';

export const getAppVersionName = () => deviceFacts().versionName;
export const getVersionCode = () => deviceFacts().buildNumber;
export const getPackageName = () => deviceFacts().packageId;
export const getPlaystoreLink = () => BASE_PLAYSOTRE_LINK + getPackageName();

/** Only Android has one that the servers know. */
export const getDeviceId = async () => (system === 'ios' ? '' : deviceId());

export const { fetchUserInstalledApps, fetchInstalledUPIApps } = installedApps;
export const isNetworkAvailable = isReachable;

/** The callback comes only when something could open the address. */
export async function openAdLink(url: string, callback?: () => void) {
  if (await openLink(url)) callback?.();
}

import { deviceId, deviceInfo } from '@/device/deviceInfo';
import { installedApps } from '@/device/installedApps';
import { openLink } from '@/device/links';
import { isReachable } from '@/device/reachability';
import { system } from '@/device/system';
import { BASE_PLAYSOTRE_LINK } from '../constants';

export { isUPIRegistered } from '@/device/installedApps';

export const getAppVersionName = () => deviceInfo().versionName;
export const getVersionCode = () => deviceInfo().buildNumber;
export const getPackageName = () => deviceInfo().packageId;
export const getPlaystoreLink = () => BASE_PLAYSOTRE_LINK + getPackageName();

/** The servers only know the device ids of Android. */
export const getDeviceId = async () => (system === 'ios' ? '' : deviceId());

export const { fetchUserInstalledApps, fetchInstalledUPIApps } = installedApps;
export const isNetworkAvailable = isReachable;

/** The callback runs only if the address could be opened. */
export async function openAdLink(url: string, callback?: () => void) {
  if (await openLink(url)) callback?.();
}

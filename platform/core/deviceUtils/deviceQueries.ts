import { deviceId, deviceInfo } from '@/device/deviceInfo';
import { installedApps } from '@/device/installedApps';
import { openLink } from '@/device/links';
import { isReachable } from '@/device/reachability';
import { system } from '@/device/system';
import { BASE_PLAYSOTRE_LINK } from '../constants';

/** What the platform needs to know about the device, the app and other installed apps. */

export { isUPIRegistered } from '@/device/installedApps';

export const getAppVersionName = () => deviceInfo().versionName;
export const getVersionCode = () => deviceInfo().buildNumber;
export const getPackageName = () => deviceInfo().packageId;
export const getPlaystoreLink = () => BASE_PLAYSOTRE_LINK + getPackageName();

/** Returns "" on iPhones, because the servers only know the device ids of Android. */
export const getDeviceId = async () => (system === 'ios' ? '' : deviceId());

export const { fetchUserInstalledApps, fetchInstalledUPIApps } = installedApps;
export const isNetworkAvailable = isReachable;

/** Opens the address that an advert leads to. The callback runs only if that worked. */
export async function openAdLink(url: string, callback?: () => void) {
  if (await openLink(url)) callback?.();
}

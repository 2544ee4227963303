import { packages } from '@/device/packages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { PackageAddresses } from '@/platform/core/settings/appUpdateConfig';
import { updateSettings } from './versionChecks';

/** The processor types of Android phones, as the system names them. */
export const DEVICE_DATA = { _32Bit: 'armeabi-v7a', _64Bit: 'arm64-v8a' };

export const is64bit = async (): Promise<boolean> =>
  (await packages.processorType().catch(() => '')) === DEVICE_DATA._64Bit;

const FOLDER = 'app-download/vevo-quorvane';

/** Used if the update configuration has no URLs. The same package supports both processor types. */
export function getDefaultAppDownloadURLs(): PackageAddresses {
  const host = TorvexPlatform.getUrls()?.PACKAGE_URL ?? '';
  const files = { apk: `${host}${FOLDER}/vevo-quorvane.apk`, hash: `${host}${FOLDER}/md5.txt` };
  return { _32Bit: files, _64Bit: files };
}

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** Whether a package may come from this URL: only from our own hosts, and in production only over HTTPS. */
export function isOwnHost(address: string): boolean {
  const { PACKAGE_URL = '', S3_URL = '', HOST_URL = '', IS_PROD_ENV } = TorvexPlatform.getUrls() ?? {};
  const origin = originOf(address);
  const isOurs = [PACKAGE_URL, S3_URL, HOST_URL].some((url) => originOf(url) === origin);
  return origin !== undefined && isOurs && (origin.startsWith('https:') || !IS_PROD_ENV);
}

/** Returns the URLs for both processor types: those that are configured, otherwise the default ones. */
export function allPackageAddresses(configured = updateSettings().apkAndHashDownloadUrls) {
  const { _32Bit, _64Bit } = getDefaultAppDownloadURLs();
  return { _32Bit: { ..._32Bit, ...configured?._32Bit }, _64Bit: { ..._64Bit, ...configured?._64Bit } };
}

/** Returns the URLs of this phone's package (APK) and its digest. Each is "" if unknown or not on our own hosts. */
export async function packageAddresses(configured?: PackageAddresses) {
  const processorType = (await is64bit()) ? '_64Bit' : '_32Bit';
  const { apk, hash } = allPackageAddresses(configured)[processorType];
  return { apk: apk && isOwnHost(apk) ? apk : '', hash: hash && isOwnHost(hash) ? hash : '' };
}

import { packages } from '@/device/packages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { PackageAddresses } from '@/platform/core/settings/appUpdateConfig';
import { updateSettings } from './versionChecks';

export const DEVICE_DATA = { _32Bit: 'armeabi-v7a', _64Bit: 'arm64-v8a' };

export const is64bit = async (): Promise<boolean> =>
  (await packages.processorType().catch(() => '')) === DEVICE_DATA._64Bit;

const FOLDER = 'app-download/vevo-quorvane';

/** Of the edition from the web site; one package serves both kinds of processors. */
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

/** The configuration may name any address. A package comes from our own hosts alone, and never in clear from a live one. */
export function isOwnHost(address: string): boolean {
  const { PACKAGE_URL = '', S3_URL = '', HOST_URL = '', IS_PROD_ENV } = TorvexPlatform.getUrls() ?? {};
  const origin = originOf(address);
  const isOurs = [PACKAGE_URL, S3_URL, HOST_URL].some((own) => originOf(own) === origin);
  return origin !== undefined && isOurs && (origin.startsWith('https:') || !IS_PROD_ENV);
}

/** Where the package for this phone lies, and the file with its digest; "" where no safe address is known. */
export async function packageAddresses(told = updateSettings().apkAndHashDownloadUrls) {
  const width = (await is64bit()) ? '_64Bit' : '_32Bit';
  const { apk, hash } = { ...getDefaultAppDownloadURLs()[width], ...told?.[width] };
  return { apk: apk && isOwnHost(apk) ? apk : '', hash: hash && isOwnHost(hash) ? hash : '' };
}

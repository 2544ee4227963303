import type { PackageAddresses } from '@/platform/core/settings/appUpdateConfig';

/** For the free edition's card that offers the cash edition. The code is loaded on the first call. */

export const findCashPackage = async (addresses?: PackageAddresses) =>
  (await import('./packageFlow')).checkPackage(addresses);

export const installCashPackage = async () => (await import('./packageFlow')).initiateAppInstall(true);

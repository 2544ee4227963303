import type { PackageAddresses } from '@/platform/core/settings/appUpdateConfig';

// For the card in the free edition's lobby that offers the cash edition. The code is loaded on the first call.

/** Checks whether the cash edition has already been downloaded, which `usePackageState` then shows. */
export const findCashPackage = async (addresses?: PackageAddresses) =>
  (await import('./packageFlow')).checkPackage(addresses);

export const installCashPackage = async () => (await import('./packageFlow')).initiateAppInstall({ isUpgrade: true });

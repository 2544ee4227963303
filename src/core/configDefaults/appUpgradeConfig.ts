import type { AppUpgradeConfig } from '@/platform';
import { PACKAGE_URL } from '../environment';

/** The same package serves 32-bit and 64-bit processors. */
const packageFiles = {
  apk: `${PACKAGE_URL}app-download/vevo-quorvane/vevo-quorvane.apk`,
  hash: `${PACKAGE_URL}app-download/vevo-quorvane/md5.txt`,
};

/** How the free edition advertises the cash edition ("Pro app"), and where to download it. */
export const appUpgradeConfig: AppUpgradeConfig = {
  showAd: false,
  showTournamentAd: false,
  showWalletAd: false,
  showReferralAd: false,
  /** Whether adverts open the app's own download screen instead of `cashAppLink`. */
  enableRedirection: false,
  cashAppLink: process.env.EXPO_PUBLIC_CASH_APP_LINK ?? '/get-app',
  /** Whether links that players share lead to the cash edition. */
  toPaidAppRedirection: false,
  adHeading1: 'Pro app =',
  adHeading2: 'Big rewards',
  adSubHeading: '₹100 ke deposit par milenge 110',
  heading: 'Get Zave Quorvane Pro App Now!',
  subheading: 'Install Zave Quorvane in less than a minute',
  features: ['Add 100 to Get 110 instantly', 'Win 3500 in 5 mins', 'Enjoy Instant Withdrawal & New Formats'],
  downloadButton: 'Download the Pro App Now',
  installButton: 'Install Now',
  launchButton: "Let's Go",
  appId: 'com.vevo.quorvane',
  apkAndHashDownloadUrls: { _32Bit: packageFiles, _64Bit: packageFiles },
};

import { system } from '@/device/system';
import type { DynamicLinkConfig } from '@/platform';
import { APP_STORE_ID, HOST_URL, IS_FREE_APP, PAGE_LINK_URL } from '@/src/core/environment';
import { SUPPORTED_PREFIX } from './SUPPORTED_PREFIX';

const IOS_APP = 'in.zariviruzeze';
const CASH_APP = 'com.vevo.quorvane';
const FREE_APP = 'com.vevo.quorvane.playstore';
const APP_STORE_PAGE = `https://apps.apple.com/app/id${APP_STORE_ID}`;

const common = { domain: PAGE_LINK_URL, appLink: SUPPORTED_PREFIX.appLink, fallBackURLOther: HOST_URL };
/** Invitations from Android phones lead to the web site on iPhones, not to the app. */
const android = { ...common, bundleIdIos: 'NA', appStoreIdIos: 'NA', fallBackURLIos: HOST_URL };

/** Returns the settings of invitation links: which app they open, and the page to show on phones without it. */
export function getDynamicLinkConfig(): DynamicLinkConfig {
  if (system === 'ios') {
    return {
      ...common,
      // For recipients with Android phones.
      appId: CASH_APP,
      bundleIdIos: IOS_APP,
      appStoreIdIos: APP_STORE_ID,
      fallBackURL: HOST_URL,
      fallBackURLIos: APP_STORE_ID ? APP_STORE_PAGE : HOST_URL,
    };
  }
  if (IS_FREE_APP) {
    const fallBackURL = `https://play.google.com/store/apps/details?id=${FREE_APP}`;
    return { ...android, appId: FREE_APP, fallBackURL, paidFallBackURL: HOST_URL };
  }
  return { ...android, appId: CASH_APP, fallBackURL: HOST_URL };
}

import { timeLimit } from '@/device/awakeTime';
import { permissions } from '@/device/permissions';
import { pushMessages } from '@/device/pushMessages';
import { system } from '@/device/system';
import type { DynamicLinkConfig } from '../registry/TorvexPlatform';
import { sendEvent } from './eventOutbox';

const LINK_WAIT_MS = 8_000;
const PLAY_STORE = 'https://play.google.com/';

/**
 * Returns the page to show without the app. The Play Store passes the link on to the app that it installs; our own web
 * site opens the link itself, because its start page would ignore an invitation.
 */
function fallbackFor(link: string, page: string) {
  if (page.startsWith(PLAY_STORE)) return `${page}&referrer=${encodeURIComponent(link)}`;
  return page && link.startsWith(page) ? link : page;
}

let latestToken = '';

/** Push messages on this device, and links that open the app or, if it is missing, a page to install it from. */
export const FirebaseProvider = {
  /** Returns "" on iPhones, which only register once a user has signed in (`ClevertapProvider.registerForPush`). */
  async getToken(): Promise<string> {
    latestToken = '';
    if (system !== 'ios') latestToken = await pushMessages.getToken();
    return latestToken;
  },
  /** Returns what `getToken` has last found, or "" while it is waiting and after a failure. */
  getLatestToken: () => latestToken,

  /** Whether notifications are allowed. Always true on Android, where `checkApplicationPermission` asks for them. */
  checkUserPermisssions: async (): Promise<boolean> => system === 'android' || permissions.isGranted('notifications'),
  requestUserPermission: () => permissions.request('notifications'),

  /** Sends the user's id to the service for advertising conversions. */
  setUserIdForAnalytics: (userId: string) => sendEvent('conversion', 'user_id', { userId }),

  /** Creates a link that opens the app if it is installed, or else the fallback page for the device's system. */
  async generateDynamicLink(link: string, config: DynamicLinkConfig): Promise<string> {
    if (!config.domain) return link;
    // Names that the link service defines: a… for Android, i… for iPhones, …fl for fallback links.
    const parameters = {
      link,
      apn: config.appId,
      afl: fallbackFor(link, config.fallBackURL),
      ibi: config.bundleIdIos,
      isi: config.appStoreIdIos,
      ifl: fallbackFor(link, config.fallBackURLIos ?? ''),
      // Skips the link service's preview page.
      efr: '1',
      ofl: fallbackFor(link, config.fallBackURLOther ?? config.fallBackURL),
    };
    return `${config.domain}/?${new URLSearchParams(parameters)}`;
  },

  /** Returns a short link's target: "" if the service doesn't know it, undefined if the service is unavailable. */
  async resolveLink(link: string): Promise<string | undefined> {
    const limit = timeLimit(LINK_WAIT_MS);
    try {
      const reply = await fetch(link, { headers: { Accept: 'application/json' }, signal: limit.signal });
      if (reply.status === 404) return '';
      const { url }: { url?: string } = reply.ok ? await reply.json() : {};
      return url;
    } catch {
      return undefined;
    } finally {
      limit.stop();
    }
  },
};

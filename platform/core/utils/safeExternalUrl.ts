import { hostUrl } from './urls';

/** For links to other places than our own website. "market:" opens the device's app store. */
const SAFE_SCHEMES = ['https:', 'market:'];

/** Returns the URL for a configured link, or undefined if unsafe. Links without a host lead to our own website. */
export function safeExternalUrl(link: string, site = hostUrl()): string | undefined {
  try {
    const address = new URL(link, site);
    const isOwn = address.origin === new URL(site).origin;
    return isOwn || SAFE_SCHEMES.includes(address.protocol) ? address.href : undefined;
  } catch {
    return undefined;
  }
}

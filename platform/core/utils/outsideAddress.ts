import { hostUrl } from './urls';

/** Web pages are opened by their safe scheme alone; the second is the phone's store. */
const SCHEMES = ['https:', 'market:'];

/** The configuration may hold any text. What it names without a host is a page of the product's own site. */
export function outsideAddress(link: string, site = hostUrl()): string | undefined {
  try {
    const address = new URL(link, site);
    const isOwn = address.origin === new URL(site).origin;
    return isOwn || SCHEMES.includes(address.protocol) ? address.href : undefined;
  } catch {
    return undefined;
  }
}

import { openLink } from '@/device/links';
import { safeExternalUrl } from './safeExternalUrl';

/** Matches "https:", "http:" and links without a scheme, such as "/help". */
const WEB_PAGE = /^https?:|^(?![a-z][a-z\d+.-]*:)/i;

/** Opens a web page or another app from a server's link. Returns false if the link is unsafe or cannot be opened. */
export async function openExternalLink(link: string): Promise<boolean> {
  // Other links open apps: `openLink` rejects the schemes of unknown ones.
  const address = WEB_PAGE.test(link.trim()) ? safeExternalUrl(link) : link;
  return address !== undefined && openLink(address);
}

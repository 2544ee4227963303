import { openLink } from '@/device/links';
import { safeExternalUrl } from './safeExternalUrl';

/** Matches "https:", "http:" and links without a scheme, such as "/help". */
const WEB_PAGE = /^https?:|^(?![a-z][a-z\d+.-]*:)/i;

/**
 * Opens a link from a server, which leads to a web page or another app. Returns false if it is unsafe or cannot be
 * opened. `openLink` rejects the schemes of unknown apps.
 */
export async function openExternalLink(link: string): Promise<boolean> {
  const address = WEB_PAGE.test(link.trim()) ? safeExternalUrl(link) : link;
  return address !== undefined && openLink(address);
}

import { openLink } from '@/device/links';
import { outsideAddress } from './outsideAddress';

const IS_WEB_PAGE = /^https?:|^(?![a-z][a-z\d+.-]*:)/i;

/** Opens what the servers name outside the app: a web page, or another app. False when it is not safe or nothing can. */
export async function openOutside(link: string): Promise<boolean> {
  const address = IS_WEB_PAGE.test(link.trim()) ? outsideAddress(link) : link;
  return address !== undefined && openLink(address);
}

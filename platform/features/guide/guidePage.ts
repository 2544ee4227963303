import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { englishAtStart } from '@/platform/i18n/englishAtStart';
import { languagesJson } from '@/platform/i18n/languagesJson';

export interface GuideParams {
  /** The title, or its key in the table of translated titles (`headerTitle`). */
  header?: string;
  guideUrl?: string;
  /** The path and query of the link, if a link opened the screen. */
  linkRoute?: string;
  /** "gst" opens the page about GST, whatever `guideUrl` says. */
  src?: string;
  /** The section of the GST page to scroll to. */
  id?: string;
}

interface GuidePage {
  title: string;
  url: string;
}

function titleOf(header?: string): string {
  if (header && !Object.hasOwn(englishAtStart.headerTitle, header)) return header;
  return languagesJson.getValue(
    'headerTitle',
    (header as keyof typeof englishAtStart.headerTitle | undefined) ?? 'guide',
  );
}

/** Anyone can create a link, so links can only open the help page and the one about GST, with the usual title. */
export function guidePage({ header, guideUrl = '', linkRoute, src, id = '' }: GuideParams): GuidePage {
  const { HOST_URL, GST_URL } = TorvexPlatform.getUrls() ?? {};
  const gstPage = src === 'gst' ? `${GST_URL}/#${id}` : undefined;
  if (linkRoute !== undefined) return { title: titleOf(), url: gstPage ?? `${HOST_URL}/faqs` };
  return { title: titleOf(header), url: gstPage ?? guideUrl };
}

/** Returns scheme and host, such as "https://example.com". */
const originOf = (url: string) => url.match(/^https?:\/\/[^/?#\\]+/i)?.[0].toLowerCase();

/** Pages inside the app can access the user's session, so only those on hosts of the app's own URLs open there. */
export function isTrustedPage(url: string): boolean {
  const origin = originOf(url);
  const trustedOrigins = Object.values(TorvexPlatform.getUrls() ?? {}).map((address) => originOf(String(address)));
  return origin !== undefined && trustedOrigins.includes(origin);
}

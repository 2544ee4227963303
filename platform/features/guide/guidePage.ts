import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { englishAtStart } from '@/platform/i18n/englishAtStart';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** What the `Guide` screen is opened with. */
export interface GuideParams {
  /** The title, or its key in the table of translated titles (`headerTitle`). */
  header?: string;
  guideUrl?: string;
  /** The path and query of the link, if the player came from a link outside the app. */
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

/**
 * Returns the title and address of the page to show. Links from outside always open the help page, whatever their
 * parameters say, because anyone can create a link.
 */
export function guidePage({ header, guideUrl = '', linkRoute, src, id = '' }: GuideParams): GuidePage {
  const { HOST_URL, GST_URL } = TorvexPlatform.getUrls() ?? {};
  if (linkRoute !== undefined) return { title: titleOf(), url: `${HOST_URL}/faqs` };
  return { title: titleOf(header), url: src === 'gst' ? `${GST_URL}/#${id}` : guideUrl };
}

/** Returns scheme and host, such as "https://example.com". */
const originOf = (url: string) => url.match(/^https?:\/\/[^/?#\\]+/i)?.[0].toLowerCase();

/**
 * Whether a page may open inside the app, where it has access to the user's session. Only pages on the hosts of the
 * app's own URLs may.
 */
export function isTrustedPage(url: string): boolean {
  const origin = originOf(url);
  const trustedOrigins = Object.values(TorvexPlatform.getUrls() ?? {}).map((address) => originOf(String(address)));
  return origin !== undefined && trustedOrigins.includes(origin);
}

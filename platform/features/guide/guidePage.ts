import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { englishAtStart } from '@/platform/i18n/englishAtStart';
import { languagesJson } from '@/platform/i18n/languagesJson';

export interface GuideParams {
  /** A title, or the key of a translated one. */
  header?: string;
  guideUrl?: string;
  /** Path and query of the link that opened this screen. */
  linkRoute?: string;
  src?: string;
  /** An anchor on the GST page. */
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

/** Anyone can create a link, so links always open the help page, whatever their parameters say. */
export function guidePage({ header, guideUrl = '', linkRoute, src, id = '' }: GuideParams): GuidePage {
  const { HOST_URL, GST_URL } = TorvexPlatform.getUrls() ?? {};
  if (linkRoute !== undefined) return { title: titleOf(), url: `${HOST_URL}/faqs` };
  return { title: titleOf(header), url: src === 'gst' ? `${GST_URL}/#${id}` : guideUrl };
}

const originOf = (url: string) => url.match(/^https?:\/\/[^/?#\\]+/i)?.[0].toLowerCase();

/** Pages inside the app have access to the user's session, so only those of the configured hosts are shown there. */
export function isTrustedPage(url: string): boolean {
  const origin = originOf(url);
  const trustedOrigins = Object.values(TorvexPlatform.getUrls() ?? {}).map((address) => originOf(String(address)));
  return origin !== undefined && trustedOrigins.includes(origin);
}

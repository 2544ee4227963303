import { pageOrigin } from '@/device/system';
import { HOST_URL, ONE_LINK_URL, PAGE_LINK_URL } from '@/src/core/environment';

const webLink = HOST_URL.replace('://www.', '://');

/** The scheme and host of each kind of link that opens the app. "" for a service that this build doesn't use. */
export const SUPPORTED_PREFIX = {
  appLink: 'zariviruzeze://app',
  webLink,
  webLinkWww: webLink.replace('://', '://www.'),
  /** Short links, such as invitations, which a service redirects to a web link. */
  pageLink: PAGE_LINK_URL,
  /** Links in marketing campaigns, with a code for their target (`AppsflyerDeeplinkMapping`). */
  oneLink: ONE_LINK_URL,
};

export type LinkType = 'APP_LINK' | 'WEB_LINK' | 'PAGE_LINK' | 'ONE_LINK';

const linkTypes: [prefix: string, LinkType][] = [
  [SUPPORTED_PREFIX.appLink, 'APP_LINK'],
  [SUPPORTED_PREFIX.webLink, 'WEB_LINK'],
  [SUPPORTED_PREFIX.webLinkWww, 'WEB_LINK'],
  // In a browser, the app may be served from a different host than the web site. Its own addresses are links too.
  [pageOrigin ?? '', 'WEB_LINK'],
  [SUPPORTED_PREFIX.oneLink, 'ONE_LINK'],
  [SUPPORTED_PREFIX.pageLink, 'PAGE_LINK'],
];

/** Compares scheme and host as a whole: a foreign host may begin like one of ours. */
export function linkTypeOf(link: string): LinkType | undefined {
  const schemeAndHost = link.match(/^[^:/?#]+:\/\/[^/?#]+/)?.[0].toLowerCase();
  return linkTypes.find(([prefix]) => prefix === schemeAndHost)?.[1];
}

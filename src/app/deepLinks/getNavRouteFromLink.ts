import { PlatformRoutes, type RouteName } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';

/** The screens that links can open, by path. Other paths open the lobby. app.config.js must list the same paths. */
export const WEB_ROUTES = new Map<string, RouteName>([
  ['gamelobby', ROUTE_NAMES.Lobby],
  ['mygames', PlatformRoutes.MY_GAMES.mobileRoute],
  ['vellion', PlatformRoutes.BECOME_AN_INFLUENCER.mobileRoute],
  ['offers', PlatformRoutes.EARN_CASH.mobileRoute],
  ['addcash', PlatformRoutes.ADD_CASH.mobileRoute],
  ['language', PlatformRoutes.LANGUAGE_CHANGE.mobileRoute],
  ['missions', PlatformRoutes.MISSIONS.mobileRoute],
  ['faq', PlatformRoutes.GUIDE.mobileRoute],
  ['invitation', PlatformRoutes.INVITATION.mobileRoute],
  ['mywallet', PlatformRoutes.MY_WALLET.mobileRoute],
  ['withdrawal', PlatformRoutes.WITHDRAW_CASH.mobileRoute],
  ['myprofile', PlatformRoutes.MY_PROFILE.mobileRoute],
  ['kyc', PlatformRoutes.KYC_UPDATE.mobileRoute],
  ['updateprofile', PlatformRoutes.UPDATE_PROFILE.mobileRoute],
  ['addressverification', PlatformRoutes.ADDRESS_VERIFICATION.mobileRoute],
  ['login', PlatformRoutes.LOGIN.mobileRoute],
  ['mytransactions', PlatformRoutes.ALL_TRANSACTIONS.mobileRoute],
  ['callSupport', PlatformRoutes.CALL_SUPPORT.mobileRoute],
  ['wallettds', PlatformRoutes.TDS_BREAKDOWN.mobileRoute],
  ['responsiblegaming', PlatformRoutes.RESPONSIBLE_GAMING.mobileRoute],
]);

export interface LinkTarget {
  path?: string;
  route: RouteName;
  params: Record<string, string>;
  /** Path and query, as in the link. */
  link?: string;
}

/** Returns "kyc?tab=1" for "https://host/kyc?tab=1". */
export const routingDataOf = (link: string): string | undefined => link.split('/')[3];

export function getNavRouteFromLink(link: string): LinkTarget {
  const routingData = routingDataOf(link);
  if (routingData === undefined) return { route: ROUTE_NAMES.Lobby, params: {} };
  const [path = '', query = ''] = routingData.split('?');
  return {
    path,
    route: WEB_ROUTES.get(path) ?? ROUTE_NAMES.Lobby,
    params: Object.fromEntries(new URLSearchParams(query)),
    link: routingData,
  };
}

/** Returns the path of the link that opens this screen, or undefined if there is none. */
export function pathOfRoute(route: RouteName): string | undefined {
  const { BECOME_AN_INFLUENCER, VELLION_HOME } = PlatformRoutes;
  // The affiliates' home screen has no link, but the page about the programme forwards affiliates to it.
  const linked = route === VELLION_HOME.mobileRoute ? BECOME_AN_INFLUENCER.mobileRoute : route;
  return [...WEB_ROUTES].find(([, screen]) => screen === linked)?.[0];
}

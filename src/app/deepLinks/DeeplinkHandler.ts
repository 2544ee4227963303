import { onLink } from '@/device/incomingLinks';
import {
  actionCreator,
  currentRoute,
  FirebaseProvider,
  isRoute,
  leavePopups,
  mayInterrupt,
  navigate,
  PlatformRoutes,
  type RouteName,
  reportError,
} from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import type { ModalType } from '@/src/core/constants/MODAL_TYPE';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { battleURLOf } from '@/src/gameTable/tableLink';
import { isEntering } from '@/src/lobby/entry/enterBattle';
import { isHomeTab } from '@/src/lobby/home/isHomeTab';
import { isChangingTournament } from '@/src/tournament/entry/runningChanges';
import { isPlaying } from '@/src/tournament/isPlaying';
import { MixpanelEvents } from '../events';
import { openHomeTab } from '../openHomeTab';
import { AppsflyerDeeplinkMapping } from './AppsflyerDeeplinkMapping';
import { getNavRouteFromLink, type LinkTarget, routingDataOf } from './getNavRouteFromLink';
import { runCustomAction } from './runCustomAction';
import { linkTypeOf } from './SUPPORTED_PREFIX';

// Handles links that open a screen: from outside the app, and from its own banners and offers.
// 1. `finalLinkOf` turns short links and campaign links into the link to a screen.
// 2. `manageLink` keeps the link until the sign-in if it needs a user, or carries out its action if it opens no screen.
// 3. `openTarget` opens the screen.

/** Short links may lead to further short links. This limit ends loops. */
const MAX_PAGE_LINKS = 5;

/** The pauses between attempts to resolve a short link. The last one repeats. */
const RETRY_DELAYS_MS = [1_000, 2_000, 5_000];

/** The dialogs after a search that found nobody. Closing them leads to the lobby. */
const ENDED_SEARCHES: ModalType[] = ['SEARCH_TIMEOUT', 'CONTEST_SEARCH_TIMEOUT'];

/** Whether the table shows, instead of a result, that the match was cancelled because the player did not connect. */
const isMatchCancelled = () => store.getState().gameTableModal.name === 'GAME_TABLE_NO_INTERNET';

/**
 * False once the match or search is over, even if its result is still shown: many people leave the app there, and
 * return through a notification.
 */
const isSearchingOrPlaying = () =>
  (isPlaying() && !isMatchCancelled()) ||
  (isRoute(ROUTE_NAMES.GameSearch) && !ENDED_SEARCHES.includes(store.getState().modal.name));

const { KYC_UPDATE, PAN_DETAILS, UPLOAD_DOCUMENT, BANK_VERIFY } = PlatformRoutes;
/** The forms that a link to the KYC page would close, with everything that the player has typed. */
const KYC_FORMS: (RouteName | undefined)[] = [PAN_DETAILS, UPLOAD_DOCUMENT, BANK_VERIFY].map(
  (form) => form.mobileRoute,
);

/**
 * Whether the player is in the middle of something that a link tapped earlier must not end, such as a payment. A battle
 * or tournament that was tapped counts as well: the app joins it only after some checks.
 */
const isBusy = () => !mayInterrupt({ ignoring: 'match' }) || isEntering() || isChangingTournament();

/**
 * Returns the target of a short link, or "". Many links contain their target; for others, the link service is asked. A
 * short link may be an invitation, which only counts before the user has signed up, so until then a failed request is
 * repeated.
 */
async function resolveShortLink(link: string): Promise<string> {
  const includedTarget = new URL(link).searchParams.get('link');
  if (includedTarget) return includedTarget;
  for (let attempt = 0; ; attempt++) {
    const { isUserLoggedIn } = store.getState().authStore;
    const target = await FirebaseProvider.resolveLink(link);
    if (target !== undefined || isUserLoggedIn) return target ?? '';
    await new Promise((proceed) => setTimeout(proceed, RETRY_DELAYS_MS[attempt] ?? RETRY_DELAYS_MS.at(-1)));
  }
}

/** Returns the link to a screen that this link stands for, or "" if it leads nowhere. */
async function finalLinkOf(link: string, pageLinksLeft = MAX_PAGE_LINKS): Promise<string> {
  switch (linkTypeOf(link)) {
    case 'APP_LINK':
      return link;
    case 'WEB_LINK':
      // The web site has the same screens under "/app/".
      return link.replace(/^([^/]*\/\/[^/]*)\/app\//, '$1/');
    case 'ONE_LINK':
      // A campaign link only contains a code for its target.
      return AppsflyerDeeplinkMapping.get(routingDataOf(link)?.split('?')[0] ?? '') ?? '';
    case 'PAGE_LINK': {
      const target = pageLinksLeft > 0 && (await resolveShortLink(link));
      return target ? finalLinkOf(target, pageLinksLeft - 1) : '';
    }
    default:
      return '';
  }
}

let pendingLink: string | undefined;

/** Links are numbered, so that one that is resolved late doesn't replace what a newer one has opened. */
let lastNumber = 0;
let openedNumber = 0;

/** Returns the screen to open; undefined if the link waits for the sign-in, was handled or is ignored. */
export async function manageLink(capturedLink: string): Promise<LinkTarget | undefined> {
  lastNumber += 1;
  const number = lastNumber;
  const wasBusy = isBusy();
  const finalLink = await finalLinkOf(capturedLink);
  // Players who were already busy have tapped the link on purpose, so it opens.
  const hasBecomeBusy = !wasBusy && isBusy();
  // A match may have started in the meantime.
  if (isSearchingOrPlaying()) return undefined;
  const target = getNavRouteFromLink(finalLink);
  const isLogin = target.route === PlatformRoutes.LOGIN.mobileRoute;
  const { isUserLoggedIn } = store.getState().authStore;
  mixpanelEvent(MixpanelEvents.DEEPLINK_RESOLVED, {
    capturedLink,
    finalLink,
    loginRequired: !isLogin,
    userLoggedIn: isUserLoggedIn,
    params: target.params,
  });
  if (!isLogin && !isUserLoggedIn) {
    DeeplinkHandler.setLinkForLaterHandling(capturedLink);
    return undefined;
  }
  const referralCode = target.params.reco;
  if (isLogin && referralCode) {
    if (number < openedNumber) return undefined;
    openedNumber = number;
    // The login screen shows the code. Opening another screen would discard what the user has typed.
    store.dispatch(actionCreator.authActions.autoApplyReferral(referralCode));
    return undefined;
  }
  const isFillingForm = target.route === KYC_UPDATE.mobileRoute && KYC_FORMS.includes(currentRoute());
  if (!finalLink || hasBecomeBusy || isFillingForm || number < openedNumber) return undefined;
  openedNumber = number;
  leavePopups();
  // If `leavePopups` has closed the receipt of a deposit for a battle, that battle has started.
  if (isSearchingOrPlaying()) return undefined;
  return runCustomAction(target) ? undefined : target;
}

function openTarget({ route, params: { headerShown: _, ...params }, link }: LinkTarget) {
  // Whether a screen needs its own header depends on its place in the navigation, not on the link.
  // Anyone can create a link: `linkRoute` tells the screen not to trust the other parameters.
  const withLink = { ...params, linkRoute: link };
  if (isHomeTab(route)) openHomeTab(route, withLink);
  else navigate(route, withLink as never);
}

/** Opens a link. During a search or a match, links are ignored, and not kept for later either. */
export async function onReceiveURL({ url }: { url: string }) {
  if (isSearchingOrPlaying()) return;
  const target = await manageLink(url);
  if (target) openTarget(target);
}

const handleLink = (url: string) => {
  onReceiveURL({ url }).catch((error) => reportError(error, 'link'));
};

/** Opens a link from banners, missions or offers. `fallback` replaces a link that doesn't lead to the app. */
export const openAppLink = (link: string, fallback = link) => handleLink(linkTypeOf(link) ? link : fallback);

/** Keeps the latest link that has to wait for the user to sign in. */
export const DeeplinkHandler = {
  setLinkForLaterHandling(link: string) {
    pendingLink = link;
  },
  /** Called at every sign-in. */
  handleIfPendingLink() {
    const link = pendingLink;
    pendingLink = undefined;
    if (link) handleLink(link);
  },
};

let removeLinkListener = () => {};

/** Opens links from outside the app from now on. Called whenever the navigation is ready. */
export function listenForLinks() {
  removeLinkListener();
  removeLinkListener = onLink((url) => {
    // Home handles links to a seat in a match.
    if (!battleURLOf(url)) handleLink(url);
  });
}

/** On Android, the code may go on running after the window is closed. The system then keeps new links for later. */
export const stopListeningForLinks = () => removeLinkListener();

// For computers: a mouse can drag rows of cards or tabs.
import '@/device/dragRows';
// For browsers on phones: a long touch of a button, or one that slides a little, also presses it.
import '@/device/patientPress';
// Lets more keys work in browsers: space for tabs and checkboxes, Enter for links, and arrows for radio buttons.
import '@/device/pressKeys';
import { useEffect } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { ERROR_PICTURES, PreloadedPictures, reportError, watchOpenPayments } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { network } from '@/src/images/tableImages';
import { FloatingContestWidget } from '@/src/lobby/contest/FloatingContestWidget';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { LobbyWsHandler } from '@/src/lobby/LobbyWsHandler';
import { NextRound } from '@/src/tournament/NextRound';
import { AppStateHandler } from './AppStateHandler';
import { startInBackground } from './startInBackground';
import { useLateLanguage } from './useLateLanguage';
// These register the features' dialogs and their handlers for server messages.
import '@/src/lobby/dialogs/registerLobbyDialogs';
import '@/src/lobby/state/lobbyFrames';
import '@/src/matchmaking/state/matchFrames';
import '@/src/tournament/dialogs/registerTournamentDialogs';
import '@/src/tournament/state/roundFrames';

/**
 * Pictures that would be missing if the connection fails before they are loaded: those of errors, and the icons that
 * Home's tabs show once the player has changed the tab.
 */
const PICTURES_FOR_OFFLINE = [
  ...ERROR_PICTURES,
  network.WeakInternet,
  network.NoInternet,
  lobbyImages.gameUnselected,
  lobbyImages.tournamentSelected,
  lobbyImages.help,
  lobbyImages.bottomHome,
  lobbyImages.bottomExpMyGamesActive,
  lobbyImages.bottomEarnCashActive,
  lobbyImages.bottomExpReferralActive,
  lobbyImages.bottomExpMyWalletActive,
];
const START_DELAY_MS = 3_000;
const PAYMENT_CHECK_INTERVAL_MS = 60_000;
/** How long to wait for the first message about the player's battles. */
const FIRST_STATUS_TIMEOUT_MS = 5_000;
/** How long to wait after that message, so that a running match, or a tournament's round, has opened by then. */
const MATCH_OPENING_MS = 500;

async function loadEmojis() {
  const { fetchAndInitializeEmojis } = await import('@/src/gameTable/screen/emoji/emojiCatalogue');
  await fetchAndInitializeEmojis();
}

interface Props {
  /** Called with true once a match that was running before the start is open again, or there was none. */
  onMatchRestored: (isRestored: boolean) => void;
}

/** What runs beside all screens, such as the lobby connection. Loaded after the first screen, which doesn't need it. */
export default function GlobalComponents({ onMatchRestored }: Props) {
  const sessionId = useShallowSelector(({ authStore }) => (authStore.isUserLoggedIn ? authStore.sessionId : undefined));
  useEffect(startInBackground, []);
  useLateLanguage();
  const isSignedIn = sessionId !== undefined;
  useEffect(() => {
    if (!isSignedIn) return;
    // Wait until the lobby is shown, because unpacking the emojis keeps a slow phone busy. If the add-cash screen or a
    // table opens earlier, it requests what it needs itself.
    const followUpPayments = () => void watchOpenPayments().catch((error) => reportError(error, 'payment'));
    const startTimer = setTimeout(() => {
      followUpPayments();
      loadEmojis().catch(() => {});
    }, START_DELAY_MS);
    const paymentTimer = setInterval(followUpPayments, PAYMENT_CHECK_INTERVAL_MS);
    return () => {
      clearTimeout(startTimer);
      clearInterval(paymentTimer);
    };
  }, [isSignedIn]);
  const hasSearchStatus = useShallowSelector(({ gameSearch }) => gameSearch.status !== 'NONE');
  useEffect(() => {
    if (!isSignedIn) return onMatchRestored(false);
    // Unlike `setTimeout`, this doesn't count the time in which the phone is too busy to handle the message.
    return awakeTimeout(() => onMatchRestored(true), hasSearchStatus ? MATCH_OPENING_MS : FIRST_STATUS_TIMEOUT_MS);
  }, [isSignedIn, hasSearchStatus, onMatchRestored]);
  return (
    <>
      <AppStateHandler />
      <LobbyWsHandler sessionId={sessionId} />
      <NextRound />
      <FloatingContestWidget />
      <ModalPopup />
      <PreloadedPictures sources={PICTURES_FOR_OFFLINE} />
    </>
  );
}

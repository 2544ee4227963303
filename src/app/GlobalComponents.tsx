import '@/device/spaceKey';
import { useEffect } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { errorScene, PreloadedPictures, reportError, watchOpenPayments } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { FloatingContestWidget } from '@/src/lobby/contest/FloatingContestWidget';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { LobbyWsHandler } from '@/src/lobby/LobbyWsHandler';
import { NextRound } from '@/src/tournament/NextRound';
import { AppStateHandler } from './AppStateHandler';
import { startInBackground } from './backgroundStart';
import { useLateLanguage } from './useLateLanguage';
// These register the features' dialogs and their handlers for server messages.
import '@/src/lobby/dialogs/registerLobbyDialogs';
import '@/src/lobby/state/lobbyFrames';
import '@/src/matchmaking/state/matchFrames';
import '@/src/tournament/dialogs/registerTournamentDialogs';
import '@/src/tournament/state/roundFrames';

const ERROR_SCENES = [errorScene(true), errorScene(false)];
const START_DELAY_MS = 3_000;
const PAYMENT_CHECK_INTERVAL_MS = 60_000;
const FIRST_STATUS_TIMEOUT_MS = 5_000;
/** Time for the first lobby messages to open a running match. A tournament round is reported after the battles. */
const MATCH_OPENING_MS = 500;

async function loadEmojis() {
  const { fetchAndInitializeEmojis } = await import('@/src/gameTable/screen/emoji/emojiCatalogue');
  await fetchAndInitializeEmojis();
}

interface Props {
  /** True once the lobby socket has had time to report a match that is already running; false after a logout. */
  onMatchKnown: (isKnown: boolean) => void;
}

/** What runs beside every screen, but isn't needed before the first one is shown. */
export default function GlobalComponents({ onMatchKnown }: Props) {
  const sessionId = useShallowSelector(({ authStore }) => (authStore.isUserLoggedIn ? authStore.sessionId : undefined));
  useEffect(startInBackground, []);
  useLateLanguage();
  const isSignedIn = sessionId !== undefined;
  useEffect(() => {
    if (!isSignedIn) return;
    // The lobby comes first: unpacking the emojis keeps a slow phone busy. If the add-cash screen or a table opens
    // earlier, it requests what it needs itself.
    const watch = () => void watchOpenPayments().catch((error) => reportError(error, 'payment'));
    const timer = setTimeout(() => {
      watch();
      loadEmojis().catch(() => {});
    }, START_DELAY_MS);
    const watching = setInterval(watch, PAYMENT_CHECK_INTERVAL_MS);
    return () => {
      clearTimeout(timer);
      clearInterval(watching);
    };
  }, [isSignedIn]);
  const hasSearchStatus = useShallowSelector(({ gameSearch }) => gameSearch.status !== 'NONE');
  useEffect(() => {
    if (!isSignedIn) return onMatchKnown(false);
    // While the phone is busy starting up, the first message can take longer to arrive.
    return awakeTimeout(() => onMatchKnown(true), hasSearchStatus ? MATCH_OPENING_MS : FIRST_STATUS_TIMEOUT_MS);
  }, [isSignedIn, hasSearchStatus, onMatchKnown]);
  return (
    <>
      <AppStateHandler />
      <LobbyWsHandler sessionId={sessionId} />
      <NextRound />
      <FloatingContestWidget />
      <ModalPopup />
      <PreloadedPictures sources={ERROR_SCENES} />
    </>
  );
}

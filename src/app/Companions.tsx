import '@/device/spaceKey';
import { useEffect } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { PicturesAhead, reportError, troubleScene, watchOpenPayments } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { FloatingContestWidget } from '@/src/lobby/contest/FloatingContestWidget';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { LobbyWsHandler } from '@/src/lobby/LobbyWsHandler';
import { NextRound } from '@/src/tournament/NextRound';
import { AppStateHandler } from './AppStateHandler';
import { startInBackground } from './backgroundStart';
import { useLateLanguage } from './useLateLanguage';
// What the features do with the lobby's dialogs and with the server's news.
import '@/src/lobby/dialogs/registerLobbyDialogs';
import '@/src/lobby/state/lobbyFrames';
import '@/src/matchmaking/state/matchFrames';
import '@/src/tournament/dialogs/registerTournamentDialogs';
import '@/src/tournament/state/roundFrames';

const SCENES = [troubleScene(true), troubleScene(false)];
const LOBBY_FIRST_MS = 3_000;
const PAYMENTS_EVERY_MS = 60_000;
const NEWS_PATIENCE_MS = 5_000;
/** Within it the line's first news lead to a running match. Those of a tournament's round come after those of battles. */
const LEADING_MS = 500;

async function loadEmojis() {
  const { fetchAndInitializeEmojis } = await import('@/src/gameTable/screen/emoji/emojiCatalogue');
  await fetchAndInitializeEmojis();
}

interface Props {
  /** True once the lobby's line has had the time to lead to a match that runs already; false after a logout. */
  onMatchKnown: (isKnown: boolean) => void;
}

/** What is there beside every screen, but needs not be there before the first one. */
export default function Companions({ onMatchKnown }: Props) {
  const sessionId = useShallowSelector(({ authStore }) => (authStore.isUserLoggedIn ? authStore.sessionId : undefined));
  useEffect(startInBackground, []);
  useLateLanguage();
  const isSignedIn = sessionId !== undefined;
  useEffect(() => {
    if (!isSignedIn) return;
    // The lobby comes first: unpacking the emojis keeps a slow phone busy. Add cash or a table that opens earlier asks
    // for what it needs by itself.
    const watch = () => void watchOpenPayments().catch((error) => reportError(error, 'payment'));
    const timer = setTimeout(() => {
      watch();
      loadEmojis().catch(() => {});
    }, LOBBY_FIRST_MS);
    const watching = setInterval(watch, PAYMENTS_EVERY_MS);
    return () => {
      clearTimeout(timer);
      clearInterval(watching);
    };
  }, [isSignedIn]);
  const isLineHeard = useShallowSelector(({ gameSearch }) => gameSearch.status !== 'NONE');
  useEffect(() => {
    if (!isSignedIn) return onMatchKnown(false);
    // A phone that is busy with the start has heard nothing yet.
    return awakeTimeout(() => onMatchKnown(true), isLineHeard ? LEADING_MS : NEWS_PATIENCE_MS);
  }, [isSignedIn, isLineHeard, onMatchKnown]);
  return (
    <>
      <AppStateHandler />
      <LobbyWsHandler sessionId={sessionId} />
      <NextRound />
      <FloatingContestWidget />
      <ModalPopup />
      <PicturesAhead sources={SCENES} />
    </>
  );
}

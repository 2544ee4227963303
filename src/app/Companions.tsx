import { useEffect } from 'react';
import { useShallowSelector } from '@/src/core/store';
import { FloatingContestWidget } from '@/src/lobby/contest/FloatingContestWidget';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { LobbyWsHandler } from '@/src/lobby/LobbyWsHandler';
import { LobbyWebsocketHandler } from '@/src/tournament/LobbyWebsocketHandler';
import { AppStateHandler } from './AppStateHandler';
import { startInBackground } from './backgroundStart';
// What the features do with the lobby's dialogs and with the server's news.
import '@/src/lobby/dialogs/registerLobbyDialogs';
import '@/src/lobby/state/lobbyFrames';
import '@/src/matchmaking/state/matchFrames';
import '@/src/tournament/dialogs/registerTournamentDialogs';
import '@/src/tournament/state/roundFrames';

const EMOJI_DELAY_MS = 3_000;

async function loadEmojis() {
  const { fetchAndInitializeEmojis } = await import('@/src/gameTable/screen/emoji/emojiCatalogue');
  await fetchAndInitializeEmojis();
}

/** What is there beside every screen, but needs not be there before the first one. */
export default function Companions() {
  const sessionId = useShallowSelector(({ authStore }) => (authStore.isUserLoggedIn ? authStore.sessionId : undefined));
  useEffect(startInBackground, []);
  const isSignedIn = sessionId !== undefined;
  useEffect(() => {
    if (!isSignedIn) return;
    // Unpacking them keeps a slow phone busy, so the lobby comes first. A table that opens without them asks again.
    const timer = setTimeout(() => loadEmojis().catch(() => {}), EMOJI_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isSignedIn]);
  return (
    <>
      <AppStateHandler />
      <LobbyWsHandler sessionId={sessionId} />
      <LobbyWebsocketHandler />
      <FloatingContestWidget />
      <ModalPopup />
    </>
  );
}

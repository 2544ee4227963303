import { type RouteProp, useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { HiddenContent } from '@/device/AnimatedView';
import { hiddenStyle } from '@/device/hiddenStyle';
import {
  afterFirstView,
  lazyComponent,
  lazyScreen,
  OfferBanners,
  ResponsibleGamingProvider,
  useChangeCount,
} from '@/platform';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { useShallowSelector } from '@/src/core/store';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { CashGames } from './cashGames/CashGames';
import { isEntering } from './entry/enterBattle';
import { tabPressed } from './events';
import { LobbyLoader } from './LobbyLoader';
import { LobbyTabs } from './LobbyTabs';
import { pollOnlineCount } from './pollOnlineCount';
import type { LobbyParams } from './routes';
import { GAMES, TOURNAMENTS } from './state/tabs';
import { useLobbyLink } from './useLobbyLink';

const CasualTournament = lazyScreen(async () => (await import('@/src/tournament/CasualTournament')).CasualTournament);

/** Notices and an animated tile. They load after the battles, which matter more. */
const LobbyOverlays = lazyComponent(
  async () => (await import('./LobbyOverlays')).LobbyOverlays,
  () => null,
  { isDeferred: true },
);

const showTimeLimit = () => ResponsibleGamingProvider.handleTimeLimitReachedPopUp(() => !isEntering());

/** The screen with the battles and tournaments that players can join, each in a tab of its own. */
export function GameLobby({ route }: { route: RouteProp<{ Lobby: LobbyParams | undefined }> }) {
  // A link names the tab of the games "ONE", and that of the tournaments "TWO".
  const { subtab = '', tournamentId, tab: linkedTab } = useLobbyLink(route.params);
  // As the tournaments' `key`, it makes them follow a new link even if they are already open.
  const linkCount = useChangeCount(route.params);
  const tab = useShallowSelector((state) => state.tabs.tab);
  const page = useRef<ScrollView>(null);
  const tournamentsTop = useRef(0);

  useFocusEffect(showTimeLimit);
  useFocusEffect(pollOnlineCount);
  useEffect(() => void afterFirstView().then(CasualTournament.preload), []);

  const scrollTo = useCallback((top: number) => page.current?.scrollTo({ y: top, animated: true }), []);
  const scrollToTop = useCallback(() => scrollTo(0), [scrollTo]);
  return (
    <View style={styles.page}>
      <ScrollView ref={page} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <OfferBanners />
        <LobbyTabs onGames={() => tabPressed('Cash Games')} onTournaments={() => tabPressed('Tournament')} />
        {/* Stays mounted while the tournaments are shown, so that the battles need not be rendered again. */}
        <View collapsable={false} style={tab === GAMES ? styles.panel : hiddenStyle}>
          <HiddenContent value={tab !== GAMES}>
            <CashGames gameId={GAME_ID.VEVO} scrollToTop={scrollToTop} />
          </HiddenContent>
        </View>
        {tab === TOURNAMENTS && (
          <View
            style={styles.panel}
            onLayout={({ nativeEvent }) => {
              tournamentsTop.current = nativeEvent.layout.y;
            }}
          >
            <CasualTournament
              key={linkCount}
              gameId={GAME_ID.VEVO}
              tourDeeplinkId={tournamentId}
              subTabDeeplink={linkedTab === 'TWO' ? subtab : ''}
              // 0 means the top of the whole page, not of the tournaments.
              scrollPageTo={(top) => (top === 0 ? scrollToTop() : scrollTo(tournamentsTop.current + top))}
            />
          </View>
        )}
      </ScrollView>
      <LobbyOverlays />
      <LobbyLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  content: { flexGrow: 1 },
  panel: { flexGrow: 1 },
});

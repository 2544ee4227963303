import { type RouteProp, useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { loadLater, normalize, ResponsibleGamingProvider } from '@/platform';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { CashGames } from './cashGames/CashGames';
import { tabPressed } from './events';
import { LobbyLoader } from './LobbyLoader';
import { askForOnlineCount } from './onlineCount';
import type { LobbyParams } from './routes';
import { TAB_ACTIONS } from './state/tabs';
import { TabItem } from './TabItem';
import { useLobbyLink } from './useLobbyLink';

const GAMES = 1;
const TOURNAMENTS = 2;

const CasualTournament = loadLater(
  async () => (await import('@/src/tournament/CasualTournament')).CasualTournament,
  () => null,
);

/** What lies over the lobby and can come after it. */
const Notices = loadLater(
  async () => (await import('./Notices')).Notices,
  () => null,
);

/** The room that players live in: the battles and tournaments that they can join. */
export function GameLobby({ route }: { route: RouteProp<{ Lobby: LobbyParams | undefined }> }) {
  const { subtab = '', tournamentId, tab: linkedTab } = useLobbyLink(route.params);
  const tab = useShallowSelector((state) => state.tabs.tab);
  const page = useRef<ScrollView>(null);
  const tournamentsTop = useRef(0);

  useFocusEffect(ResponsibleGamingProvider.handleTimeLimitReachedPopUp);
  useFocusEffect(askForOnlineCount);

  const scrollTo = useCallback((top: number) => page.current?.scrollTo({ y: top, animated: true }), []);
  const scrollToTop = useCallback(() => scrollTo(0), [scrollTo]);
  const openGames = () => {
    tabPressed('Cash Games');
    sendAction(TAB_ACTIONS.TAB_CHANGE, GAMES);
  };
  const openTournaments = () => {
    tabPressed('Tournament');
    sendAction(TAB_ACTIONS.TAB_CHANGE, TOURNAMENTS);
  };
  return (
    <View style={styles.page}>
      <ScrollView ref={page} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View role="tablist" style={styles.tabs}>
          <TabItem
            {...tabLook}
            tabIndex={GAMES}
            tab={tab}
            name={DEFAULT.Games}
            selectedImage={lobbyImages.gameSelected}
            defaultImage={lobbyImages.gameUnselected}
            tabPress={openGames}
          />
          <TabItem
            {...tabLook}
            tabIndex={TOURNAMENTS}
            tab={tab}
            name={DEFAULT.Tournaments}
            selectedImage={lobbyImages.tournamentSelected}
            defaultImage={lobbyImages.tournamentUnselected}
            tabPress={openTournaments}
          />
        </View>
        {/* The games keep their filters while the tournaments are looked at. */}
        <View style={tab === GAMES ? styles.panel : styles.hidden}>
          <CashGames
            gameId={GAME_ID.VEVO}
            subTabDeeplink={linkedTab === 'ONE' ? subtab : ''}
            scrollToTop={scrollToTop}
          />
        </View>
        {tab === TOURNAMENTS && (
          <View
            style={styles.panel}
            onLayout={({ nativeEvent }) => {
              tournamentsTop.current = nativeEvent.layout.y;
            }}
          >
            <CasualTournament
              gameId={GAME_ID.VEVO}
              tourDeeplinkId={tournamentId}
              subTabDeeplink={linkedTab === 'TWO' ? subtab : ''}
              scrollPageTo={(top) => scrollTo(tournamentsTop.current + top)}
            />
          </View>
        )}
      </ScrollView>
      <Notices />
      <LobbyLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  content: { flexGrow: 1 },
  tabs: { borderBottomColor: COLORS.White1, borderBottomWidth: 1, flexDirection: 'row' },
  selectedTab: { fontSize: normalize(14), fontWeight: 'bold' },
  tab: { fontSize: normalize(14), fontWeight: 'bold', opacity: 0.7 },
  panel: { flexGrow: 1 },
  hidden: { display: 'none' },
});
const tabLook = {
  borderBottomColor: COLORS.White,
  defaultTextStyle: styles.tab,
  selectedTextStyle: styles.selectedTab,
};

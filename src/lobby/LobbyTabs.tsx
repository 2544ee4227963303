import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { TabItem } from '@/src/ui/TabItem';
import { getFontInfo } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { GAMES, TAB_ACTIONS, TOURNAMENTS } from './state/tabs';

interface LobbyTabsProps {
  /** Called before the tab opens, like `onTournaments`. */
  onGames: () => void;
  /** The tab only opens once this has finished: the free edition may show an advert first. */
  onTournaments: () => void | Promise<void>;
}

/** The lobby's two tabs: games, which means battles, and tournaments. */
export function LobbyTabs({ onGames, onTournaments }: LobbyTabsProps) {
  const tab = useShallowSelector((state) => state.tabs.tab);
  const openGames = () => {
    onGames();
    sendAction(TAB_ACTIONS.TAB_CHANGE, GAMES);
  };
  const openTournaments = async () => {
    await onTournaments();
    sendAction(TAB_ACTIONS.TAB_CHANGE, TOURNAMENTS);
  };
  return (
    <View role="tablist" style={styles.tabs}>
      <TabItem
        {...tabStyles}
        tabIndex={GAMES}
        tab={tab}
        name={DEFAULT.Games}
        selectedImage={lobbyImages.gameSelected}
        defaultImage={lobbyImages.gameUnselected}
        tabPress={openGames}
      />
      <TabItem
        {...tabStyles}
        tabIndex={TOURNAMENTS}
        tab={tab}
        name={DEFAULT.Tournaments}
        selectedImage={lobbyImages.tournamentSelected}
        defaultImage={lobbyImages.tournamentUnselected}
        tabPress={openTournaments}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { borderBottomColor: COLORS.White1, borderBottomWidth: 1, flexDirection: 'row' },
  selectedTab: { ...getFontInfo('primary', 'bold'), fontSize: normalize(14) },
  tab: { ...getFontInfo('primary', 'bold'), fontSize: normalize(14), opacity: 0.7 },
});
const tabStyles = {
  borderBottomColor: COLORS.White,
  defaultTextStyle: styles.tab,
  selectedTextStyle: styles.selectedTab,
};

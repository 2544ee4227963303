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
  onGames: () => void;
  /** The tab opens once this has ended. */
  onTournaments: () => void | Promise<void>;
}

/** The lobby's two lists, one in sight at a time. */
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
        {...look}
        tabIndex={GAMES}
        tab={tab}
        name={DEFAULT.Games}
        selectedImage={lobbyImages.gameSelected}
        defaultImage={lobbyImages.gameUnselected}
        tabPress={openGames}
      />
      <TabItem
        {...look}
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
const look = {
  borderBottomColor: COLORS.White,
  defaultTextStyle: styles.tab,
  selectedTextStyle: styles.selectedTab,
};

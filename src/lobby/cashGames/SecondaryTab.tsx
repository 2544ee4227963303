import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { LOBBY } from '@/src/ui/texts/LOBBY';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { CASH_GAME_SORT_STATE } from '../sortBattles';
import { CustomTab, type TabItemProps } from './CustomTab';

interface Filter {
  title: string;
  /** Without a number of players, the filter shows all battles. */
  players?: number;
}

interface SecondaryTabProps {
  tabTitles: readonly Filter[];
  selectedTabIndex: number;
  onSubTabSwitch: (index: number, item: Filter) => void;
  /** Called by the how-to-play button. */
  onHtpPress: () => void;
  onSortPress: () => void;
  sortState: CASH_GAME_SORT_STATE;
}

/** The row above the battles: filters by number of players, and buttons for the rules and for sorting. */
export function SecondaryTab(props: SecondaryTabProps) {
  const { tabTitles, selectedTabIndex, onSubTabSwitch, onHtpPress, onSortPress, sortState } = props;
  return (
    <View style={styles.row}>
      <CustomTab
        tabTitles={tabTitles}
        selectedTabIndex={selectedTabIndex}
        TabItem={FilterPill}
        containerStyle={styles.filters}
        onTabSelected={onSubTabSwitch}
      />
      <TouchableView aria-label={DEFAULT.howToPlay} style={styles.touch} onPress={onHtpPress}>
        <Image source={lobbyImages.howToPlayIcon} width={HELP} height={HELP} />
      </TouchableView>
      <SortButton order={ORDER_NAMES[sortState]} onPress={onSortPress} />
    </View>
  );
}

function FilterPill({ item, index, selectedIndex }: TabItemProps<Filter>) {
  const isSelected = index === selectedIndex;
  const color = isSelected ? COLORS.White9 : COLORS.Black;
  return (
    <View style={[styles.pill, isSelected && styles.selectedPill]}>
      {item.players && <Image source={lobbyImages.people} width={ICON} height={ICON} tintColor={color} />}
      <Text weight="semibold" fontSize={12} color={color}>
        {item.title}
      </Text>
    </View>
  );
}

/** `order` is the one that the player has chosen, if any. The button is then highlighted. */
function SortButton({ order, onPress }: { order?: string; onPress: () => void }) {
  const isActive = order !== undefined;
  const color = isActive ? COLORS.Black : COLORS.White9;
  const { sort_button, sort_button_selected } = DEFAULT_LOBBY_THEME.lobby.cash_game.default;
  return (
    <TouchableView aria-label={isActive ? `Sort, ${order}` : 'Sort'} style={styles.touch} onPress={onPress}>
      <View style={[styles.pill, { backgroundColor: isActive ? sort_button_selected : sort_button }]}>
        <Image source={lobbyImages.sort} width={ICON} height={ICON} tintColor={color} />
        <Text weight="medium" fontSize={12} color={color}>
          Sort
        </Text>
      </View>
    </TouchableView>
  );
}

const ORDER_NAMES: Partial<Record<CASH_GAME_SORT_STATE, string>> = {
  [CASH_GAME_SORT_STATE.ASCENDING]: LOBBY.LowToHigh,
  [CASH_GAME_SORT_STATE.DESCENDING]: LOBBY.HighToLow,
};
const HELP = normalize(24);
const ICON = normalize(12);
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', paddingLeft: normalize(16), paddingRight: normalize(10) },
  filters: { flex: 1, flexDirection: 'row', gap: normalize(8) },
  touch: { justifyContent: 'center', minHeight: normalize(48), paddingHorizontal: normalize(6) },
  pill: {
    alignItems: 'center',
    backgroundColor: COLORS.White,
    borderRadius: normalize(18),
    flexDirection: 'row',
    gap: normalize(4),
    height: normalize(23),
    justifyContent: 'center',
    minWidth: normalize(44),
    paddingHorizontal: normalize(10),
  },
  selectedPill: { backgroundColor: '#43127D' },
});

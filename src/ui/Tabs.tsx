import { ScrollView, StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from './Text';
import { TouchableView } from './TouchableView';
import { COLORS } from './theme/COLORS';
import { DEFAULT_LOBBY_THEME } from './theme/DEFAULT_LOBBY_THEME';

interface TabTitle {
  /** Identifies the tab, so it must be unique. */
  title: string;
  /** Shown beside the title, such as a count. While a count is unknown, pass "" to reserve its space. */
  desc?: string | number;
}

interface TabsProps {
  tabTitles: readonly TabTitle[];
  selectedTabIndex: number;
  /** Also called for the selected tab. */
  onTabSelected: (index: number, tab: TabTitle) => void;
}

/** Tabs in the shape of pills. Their row scrolls if it is wider than the screen. */
export const Tabs = ({ tabTitles, selectedTabIndex, onTabSelected }: TabsProps) => (
  <ScrollView
    horizontal
    role="tablist"
    showsHorizontalScrollIndicator={false}
    style={styles.row}
    contentContainerStyle={styles.pills}
  >
    {tabTitles.map((tab, index) => {
      const isSelected = index === selectedTabIndex;
      return (
        <TouchableView
          key={tab.title}
          role="tab"
          aria-selected={isSelected}
          hitSlop={TOUCH_MARGIN}
          onPress={() => onTabSelected(index, tab)}
          style={[styles.pill, isSelected && styles.selected]}
        >
          <Text weight={isSelected ? 'semibold' : 'regular'} color={isSelected ? COLORS.Night100 : COLORS.White}>
            {tab.title}
          </Text>
          {tab.desc !== undefined && (
            <Text
              weight="light"
              color={isSelected ? COLORS.Night100 : DEFAULT_LOBBY_THEME.tabs.desc}
              textAlign="center"
              style={styles.desc}
            >
              {tab.desc}
            </Text>
          )}
        </TouchableView>
      );
    })}
  </ScrollView>
);

const TOUCH_MARGIN = { bottom: 6, top: 6 };

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  pills: { gap: normalize(8), paddingHorizontal: normalize(16), paddingVertical: 6 },
  pill: {
    alignItems: 'center',
    borderColor: COLORS.White2,
    borderRadius: normalize(8),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(6),
    height: normalize(36),
    paddingHorizontal: normalize(12),
  },
  // Reserves space for a short count, so that the other tabs don't move when it appears.
  desc: { minWidth: normalize(10) },
  selected: { backgroundColor: COLORS.White, borderColor: COLORS.White },
});

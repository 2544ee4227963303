/*
 * Draws a row of tabs that scrolls sideways and reports the index of a pressed one. It holds no
 * selection itself: the highlight moves only when the caller passes another `selectedIndex`.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

interface ChipScrollProps {
  /**
   * Each text is also the React key of its tab, so the texts must differ from each other.
   */
  chipTexts: readonly string[];
  selectedIndex: number;
  onPress: (index: number) => void;
}

/** The tabs at the top of the emoji panel, such as "Emojis" and "Stickers". */
export const ChipScroll = ({ chipTexts, selectedIndex, onPress }: ChipScrollProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.row}
    contentContainerStyle={styles.chips}
    accessibilityRole="tablist"
  >
    {chipTexts.map((text, index) => (
      <TouchableView
        key={text}
        role="tab"
        aria-selected={index === selectedIndex}
        hitSlop={HIT_SLOP}
        onPress={() => onPress(index)}
        style={[styles.chip, index === selectedIndex && styles.selected]}
      >
        <Text fontSize={10} weight="medium">
          {text}
        </Text>
      </TouchableView>
    ))}
  </ScrollView>
);

/**
 * Equal to the row's padding above and below the tabs, so that a touch in the padding still
 * counts. Change these together with `styles.chips`.
 */
const HIT_SLOP = { top: normalize(8), bottom: normalize(4) };

/**
 * A `ScrollView` grows by default. `flexGrow: 0` keeps the row at the height of its tabs.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  chips: { gap: normalize(4), padding: normalize(8), paddingBottom: normalize(4) },
  chip: {
    backgroundColor: '#2C223C',
    borderRadius: normalize(10),
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(3),
  },
  selected: { backgroundColor: COLORS.purple4 },
});

import type { Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from './OpacitySurface';

interface Props<Key extends string> {
  tabs: readonly { key: Key; title: string }[];
  shown: Key;
  onShow: (key: Key) => void;
  /** Called when the current tab is tapped again. */
  onShowAgain?: () => void;
  /** For more tabs than fit on the screen: the row scrolls horizontally. */
  isLong?: boolean;
  /** Lets the caller scroll a long row. */
  scroll?: Ref<ScrollView>;
}

/** Tabs that switch between the parts of a screen. */
export function Tabs<Key extends string>({ tabs, shown, onShow, onShowAgain, isLong, scroll }: Props<Key>) {
  const buttons = tabs.map(({ key, title }) => {
    const isShown = key === shown;
    return (
      <OpacitySurface
        key={key}
        role="tab"
        aria-selected={isShown}
        onPress={isShown ? onShowAgain : () => onShow(key)}
        style={[styles.tab, !isLong && styles.share, isShown && styles.shown]}
      >
        <TXText
          type={fontType.BC_13}
          weight={isShown ? FONTS.semiBold : FONTS.regular}
          color={isShown ? THEME.text : THEME.supportingText}
          style={styles.title}
        >
          {title}
        </TXText>
      </OpacitySurface>
    );
  });
  if (!isLong) {
    return (
      <View role="tablist" style={styles.row}>
        {buttons}
      </View>
    );
  }
  return (
    <ScrollView
      ref={scroll}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.long}
      contentContainerStyle={styles.row}
    >
      {buttons}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(8), padding: normalize(16), paddingBottom: normalize(12) },
  long: { flexGrow: 0, flexShrink: 0 },
  tab: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  share: { flex: 1, paddingHorizontal: normalize(4) },
  shown: { backgroundColor: THEME.raised, borderColor: THEME.accent },
  title: { textAlign: 'center' },
});

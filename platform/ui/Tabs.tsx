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
  /** The row scrolls horizontally, for more tabs than fit on the screen. */
  isScrollable?: boolean;
  /** Lets the caller scroll the row. */
  scrollRef?: Ref<ScrollView>;
}

/** Tabs that switch between the parts of a screen. */
export function Tabs<Key extends string>({ tabs, shown, onShow, onShowAgain, isScrollable, scrollRef }: Props<Key>) {
  const buttons = tabs.map(({ key, title }) => {
    const isShown = key === shown;
    return (
      <OpacitySurface
        key={key}
        role="tab"
        aria-selected={isShown}
        onPress={isShown ? onShowAgain : () => onShow(key)}
        style={[styles.tab, !isScrollable && styles.equalWidth, isShown && styles.shown]}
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
  if (!isScrollable) {
    return (
      <View role="tablist" style={styles.row}>
        {buttons}
      </View>
    );
  }
  return (
    <ScrollView
      ref={scrollRef}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scrollable}
      contentContainerStyle={styles.row}
    >
      {buttons}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(8), padding: normalize(16), paddingBottom: normalize(12) },
  scrollable: { flexGrow: 0, flexShrink: 0 },
  tab: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
  },
  equalWidth: { flex: 1, paddingHorizontal: normalize(4) },
  shown: { backgroundColor: THEME.raised, borderColor: THEME.accent },
  title: { textAlign: 'center' },
});

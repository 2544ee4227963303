/*
 * Draws a tinted band with a name on one line and two figures side by side below it. It holds no
 * state and can be rendered before its data is there: each prop is optional, and the band keeps
 * its layout while values are missing.
 */
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { countText, moneyText } from '../amounts';

interface Props {
  /**
   * While this is missing or empty, the heading role is left out too, so that a screen reader
   * doesn't announce a blank heading.
   */
  name?: string;
  /**
   * Handed to `countText` even when undefined, so that function decides what a missing count looks
   * like. `earnings` goes to `moneyText` in the same way.
   */
  followers?: number;
  earnings?: number;
}

/** A space that reserves the name's height until it is loaded. */
const NO_NAME_YET = '\u00A0';

/** The tinted top of a white card: a name, with followers and earnings so far. */
export const HeadFigures = ({ name, followers, earnings }: Props) => (
  <View style={styles.band}>
    <TXText role={name ? 'heading' : undefined} type={fontType.BC_18} weight={FONTS.semiBold} numberOfLines={1}>
      {name || NO_NAME_YET}
    </TXText>
    <View style={styles.figures}>
      <View style={styles.figure}>
        <MoreIcon name="users" size={normalize(24)} color={THEME.notice} />
        <Figure title={languagesJson.getValue('vellionHome', 'totalFollow')} value={countText(followers)} />
      </View>
      <View style={[styles.figure, styles.whole]}>
        <Icon name="wallet" size={normalize(24)} color={THEME.notice} />
        <Figure title={languagesJson.getValue('vellionHome', 'lifeEarning')} value={moneyText(earnings)} />
      </View>
    </View>
  </View>
);

const Figure = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.texts}>
    <TXText type={fontType.BC_10} color={THEME.supportingText}>
      {title}
    </TXText>
    <TXText type={fontType.BC_18} weight={FONTS.semiBold}>
      {value}
    </TXText>
  </View>
);

/**
 * Both figures grow to share the spare width. `texts` must be able to shrink as well, since React
 * Native doesn't shrink views by default and a long title would run past its figure instead of
 * wrapping.
 */
const styles = StyleSheet.create({
  band: { backgroundColor: COLORS.vellion_bg, gap: normalize(12), padding: normalize(16) },
  figures: { flexDirection: 'row', gap: normalize(12) },
  figure: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, flexShrink: 1, gap: normalize(8) },
  // An amount never wraps; the other figure's title does instead.
  whole: { flexShrink: 0 },
  texts: { flexShrink: 1 },
});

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
  name?: string;
  followers?: number;
  earnings?: number;
}

/** A non-breaking space. It reserves the height of the name until that has loaded. */
const NAME_PLACEHOLDER = '\u00A0';

/** An affiliate's name, number of followers and lifetime earnings, at the top of a card. */
export const AffiliateFigures = ({ name, followers, earnings }: Props) => (
  <View style={styles.band}>
    <TXText role={name ? 'heading' : undefined} type={fontType.BC_18} weight={FONTS.semiBold} numberOfLines={1}>
      {name || NAME_PLACEHOLDER}
    </TXText>
    <View style={styles.figures}>
      <View style={styles.figure}>
        <MoreIcon name="users" size={normalize(24)} color={THEME.notice} />
        <Figure title={languagesJson.getValue('vellionHome', 'totalFollow')} value={countText(followers)} />
      </View>
      <View style={[styles.figure, styles.neverWraps]}>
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

const styles = StyleSheet.create({
  band: { backgroundColor: COLORS.vellion_bg, gap: normalize(12), padding: normalize(16) },
  figures: { flexDirection: 'row', gap: normalize(12) },
  figure: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, flexShrink: 1, gap: normalize(8) },
  // If there is little space, the number of followers wraps, but not the amount.
  neverWraps: { flexShrink: 0 },
  texts: { flexShrink: 1 },
});

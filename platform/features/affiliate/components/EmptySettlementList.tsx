/*
 * Fills the place of an empty settlement list with a heading that names the period, a hint, a
 * small share button and the ways to share. The only input is the id of the selected period, which
 * defaults to lifetime, so a caller without a period filter can leave it out.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName, stringFormatting } from '@/platform/core/utils/texts';
import { FiveWaysToShare } from '@/platform/features/referral/components/FiveWaysToShare';
import { textsOf } from '@/platform/i18n/languagesJson';
import { LIFETIME_FILTER_ID } from '../influencerActions';
import { SETTLEMENT_FILTERS } from '../tables';
import { VellionShareButton } from './VellionShareButton';

const text = textsOf('vellionHome');

/** Says that an affiliate earned nothing in the selected period, and how to earn something. */
export function EmptySettlementList({ currentFilter = LIFETIME_FILTER_ID }: { currentFilter?: number }) {
  // Stays undefined for lifetime and for an id that `SETTLEMENT_FILTERS` doesn't contain. The
  // heading then gets an empty string in place of the period. The space before a period is added
  // together with it, so none is left over without one.
  const period =
    currentFilter === LIFETIME_FILTER_ID ? undefined : SETTLEMENT_FILTERS.find(({ id }) => id === currentFilter)?.title;
  return (
    <View style={styles.page}>
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.text}>
        {stringFormatting(text('emptyTitle'), [period ? ` ${period}` : ''])}
      </TXText>
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.text}>
        {getBrandName(text('emptyInfo'))}
      </TXText>
      <VellionShareButton isSmall />
      <View style={styles.ways}>
        <FiveWaysToShare isAffiliate />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: normalize(12), paddingTop: normalize(12) },
  text: { textAlign: 'center' },
  ways: { alignSelf: 'stretch', marginTop: normalize(12) },
});

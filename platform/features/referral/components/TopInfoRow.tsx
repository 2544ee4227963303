import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedAmount, getRupeeText } from '@/platform/core/utils/amounts';
import { isFreeApp } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { ReferralContext } from '../ReferralContext';
import { numberWithCommas } from '../referralTexts';

const text = textsOf('newReferral');

/**
 * The top of the refer-and-earn screen: how many friends have joined, and what the player has earned with referrals.
 */
export function TopInfoRow() {
  const { totalReferral, totalEarnings } = useContext(ReferralContext);
  // Depending on the wallet, the amount has either a "₹" before it or a coin ("#dc#") after it.
  const earnings = `${getRupeeText()} ${numberWithCommas(getFormattedAmount(totalEarnings))}`;
  return (
    <View style={styles.row}>
      <Total label={text('totalReferral')} value={String(totalReferral)} />
      {!isFreeApp() && (
        <>
          <View style={styles.divider} />
          <Total label={text('totalEarnings')} value={`${earnings.trim()} #dc#`} isLast />
        </>
      )}
    </View>
  );
}

const Total = ({ label, value, isLast }: { label: string; value: string; isLast?: boolean }) => (
  <View style={[styles.total, isLast && styles.last]}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {label}
    </TXText>
    <TextWithLogo text={value} type={fontType.BC_18} weight={FONTS.semiBold} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingBottom: normalize(4),
    paddingHorizontal: normalize(16),
    paddingTop: normalize(12),
  },
  total: { flex: 1 },
  last: { flex: 1.4, paddingLeft: normalize(16) },
  divider: { backgroundColor: THEME.line, height: normalize(32), width: 1 },
});

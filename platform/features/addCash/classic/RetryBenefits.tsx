import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import type { DepositDraft } from '../depositDraft';
import { BenefitRows } from './BenefitRows';
import { worthOf } from './packCards';

interface Props {
  deposit: DepositDraft;
  /** The player gets most benefits only after KYC. */
  needsKyc: boolean;
}

/** Shown after a failed classic payment: what the player gets if the next attempt succeeds. */
export const RetryBenefits = ({ deposit: { offer }, needsKyc }: Props) => (
  <View style={styles.box}>
    <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text}>
      Retry adding ₹{offer.amount} and get worth of ₹{worthOf(offer)}
    </TXText>
    <BenefitRows offer={offer} needsKyc={needsKyc} color={THEME.onWhite.text} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(14),
    borderWidth: 1,
    gap: normalize(4),
    padding: normalize(12),
  },
});

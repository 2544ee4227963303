import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { RewardRule } from '../rewardRules';
import { RewardTable } from './RewardTable';

const text = textsOf('referAndEarn');

interface Props {
  expiryDays?: number;
  referralRules?: readonly RewardRule[];
  /** Shows the expiry date instead of the number of days. */
  showExpiryDate?: boolean;
  expiryDate?: string;
}

export function ReferralRewards({ expiryDays = 0, referralRules, showExpiryDate, expiryDate = '' }: Props) {
  const limit = showExpiryDate
    ? stringFormatting(text('rewardExpiryDateDisclaimer'), [expiryDate])
    : stringFormatting(text('rewardExpiryDisclaimer'), [expiryDays]);
  return (
    <View style={styles.panel}>
      <View>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
          {text('referralRewardTitle')}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {text('referralRewardSubtitle')}
        </TXText>
      </View>
      <RewardTable ruleTable={referralRules} />
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.limit}>
        {limit}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: normalize(12) },
  limit: { textAlign: 'center' },
});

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
  /** How many days after signing up a friend can earn rewards. */
  expiryDays?: number;
  referralRules?: readonly RewardRule[];
  /** Shows the expiry date instead of the number of days. */
  showExpiryDate?: boolean;
  expiryDate?: string;
}

export function ReferralRewards({ expiryDays = 0, referralRules, showExpiryDate, expiryDate = '' }: Props) {
  const timeLimit = showExpiryDate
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
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.timeLimit}>
        {timeLimit}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: normalize(12) },
  timeLimit: { textAlign: 'center' },
});

import { StyleSheet, View } from 'react-native';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { numberWithCommas } from '../referralTexts';
import { FiveWaysToShare } from './FiveWaysToShare';

const text = textsOf('newReferral');

/** Shown while the player has no referrals: how much a friend can earn them, and how to invite one. */
export function EarningsZeroState({ maxWinAmount }: { maxWinAmount?: number }) {
  const hasCredits = getWalletSwitchEnable();
  const promise = text(hasCredits ? 'earn_on_refer_VOD' : 'earn_on_refer');
  return (
    <View style={styles.state}>
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.line}>
        {text(hasCredits ? 'first_referral_VOD' : 'first_referral')}
      </TXText>
      {maxWinAmount !== undefined && (
        <TextWithLogo
          text={stringFormatting(promise, [numberWithCommas(maxWinAmount)])}
          textColor={THEME.supportingText}
          logoStyle={styles.coin}
          textStyle={styles.line}
        />
      )}
      <View style={styles.ways}>
        <FiveWaysToShare />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  state: { gap: normalize(4) },
  line: { textAlign: 'center' },
  coin: { height: normalize(16), marginBottom: -normalize(2), width: normalize(16) },
  ways: { marginTop: normalize(12) },
});

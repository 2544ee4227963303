/*
 * Shows a heading, an optional line with the possible earnings, and below them the list of ways to
 * share. The wallet setting picks between two wordings of the heading and of the earnings line,
 * and the maximum amount is formatted with separators before it is put into the text.
 */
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

interface Props {
  /** The most that one friend can earn for the player. */
  maxWinAmount?: number;
}

/** The top of the earnings tab while no referral journey is running: why and how to invite friends. */
export function EarningsZeroState({ maxWinAmount }: Props) {
  // Read once per render and used for both texts, so the heading and the earnings line match the
  // same wallet.
  const hasGstWallet = getWalletSwitchEnable();
  // The chosen text serves as a template for the amount. The line is left out only when
  // maxWinAmount is undefined; an amount of 0 still shows it.
  const earnUpToText = text(hasGstWallet ? 'earn_on_refer_VOD' : 'earn_on_refer');
  return (
    <View style={styles.state}>
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.line}>
        {text(hasGstWallet ? 'first_referral_VOD' : 'first_referral')}
      </TXText>
      {maxWinAmount !== undefined && (
        <TextWithLogo
          text={stringFormatting(earnUpToText, [numberWithCommas(maxWinAmount)])}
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

/**
 * The margin above the ways adds to the gap of the column, which sets the list further apart than
 * the two text lines are from each other.
 */
const styles = StyleSheet.create({
  state: { gap: normalize(4) },
  line: { textAlign: 'center' },
  coin: { height: normalize(16), marginBottom: -normalize(2), width: normalize(16) },
  ways: { marginTop: normalize(12) },
});

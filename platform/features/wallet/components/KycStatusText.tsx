import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getKycMessage } from '../walletRules';
import { TITLE_INDENT } from './IconTitleAmount';

/** The state of the player's KYC, shown below the winnings while it is needed to withdraw them. */
export function KycStatusText({ kycStatus }: { kycStatus?: number }) {
  const message = getKycMessage(kycStatus);
  if (!message) return null;
  return (
    <TXText type={fontType.BC_10} color={message.color} style={styles.text}>
      {message.text}
    </TXText>
  );
}

const styles = StyleSheet.create({
  text: { marginBottom: normalize(8), marginLeft: TITLE_INDENT },
});

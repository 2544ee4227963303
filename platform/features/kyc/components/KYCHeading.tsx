import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { KYC_HEADING_CODES } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';

/** Summarises the player's KYC status. The server chooses the heading by its `code`. */
export function KYCHeading({ code = 0 }: { code?: number }) {
  const heading = KYC_HEADING_CODES[code];
  if (!heading) return null;
  const { text1, text2, text3, color, isRegular } = heading;
  return (
    <TXText role="heading" type={fontType.BC_18} weight={FONTS.medium}>
      {text1}
      <TXText type={fontType.BC_18} weight={isRegular ? FONTS.regular : FONTS.medium} color={color}>
        {text2}
      </TXText>
      {text3}
    </TXText>
  );
}

/** Replaces the heading of the KYC page once the player is verified. */
export const VerifiedUI = () => (
  <View style={styles.verified}>
    <View style={[styles.ring, styles.outer]}>
      <View style={[styles.ring, styles.inner]}>
        <Icon name="identification-card-fill" size={normalize(36)} />
      </View>
      <View style={styles.tag}>
        <Icon name="check-circle-fill" size={normalize(12)} />
        <TXText type={fontType.BC_10} weight={FONTS.semiBold}>
          Verified
        </TXText>
      </View>
    </View>
    <TXText role="heading" type={fontType.BC_16} weight={FONTS.medium}>
      You are now a verified user.
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  verified: { alignItems: 'center', gap: normalize(16), paddingVertical: normalize(8) },
  ring: { alignItems: 'center', backgroundColor: COLORS.christi10, borderRadius: 999, justifyContent: 'center' },
  outer: { height: normalize(104), width: normalize(104) },
  inner: { height: normalize(76), width: normalize(76) },
  tag: {
    alignItems: 'center',
    backgroundColor: '#3E9D36',
    borderRadius: normalize(10),
    bottom: -normalize(4),
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(3),
    position: 'absolute',
  },
});

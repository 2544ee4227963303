import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { Text } from '@/platform/core/theme/Text';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import type { PaymentLogo as LogoName, MethodImage } from '../records';

/** The app contains no logos of other companies. Each is represented by one or two letters on a coloured badge. */
const LOGOS: Record<LogoName, { color: string; letters?: string; icon?: IconName }> = {
  paytm: { color: '#1F6FB5', letters: 'Pt' },
  phonepe: { color: '#6A3AB2', letters: 'Pp' },
  mobikwik: { color: '#1B8FA6', letters: 'M' },
  amazonPay: { color: '#B5651D', letters: 'A' },
  GPay: { color: '#3B6FD4', letters: 'G' },
  upi: { color: '#2E8B57', letters: 'U' },
  card: { color: '#8B74F0', icon: 'credit-card' },
  netbanking: { color: '#C58A1C', icon: 'bank' },
  // Wallets in general.
  bottombar_wallet_active: { color: '#5B9BFF', icon: 'wallet' },
};

/** The logo of a payment method or a bank. Hidden from screen readers, as a text always names it too. */
export function PaymentLogo({ image, size }: { image: MethodImage; size: number }) {
  const shape = { borderRadius: size / 4, height: size, width: size };
  if (typeof image !== 'string') return <Image aria-hidden source={image} resizeMode="contain" style={shape} />;
  const { color, letters, icon } = LOGOS[image];
  return (
    <View aria-hidden style={[styles.badge, shape, { backgroundColor: color }]}>
      {icon ? (
        <Icon name={icon} size={size * 0.6} />
      ) : (
        <Text style={[styles.letters, { fontSize: size / 2 }]}>{letters}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center' },
  letters: { color: '#FFFFFF', fontFamily: FONTS.semiBold },
});

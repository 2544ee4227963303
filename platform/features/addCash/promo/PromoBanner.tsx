import { StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { PromoOutcome } from './promoOutcome';

interface Props {
  /** The applied code. */
  couponCode?: string;
  onShowPromo: () => void;
  onApplyCouponCode: (outcome: PromoOutcome) => void;
}

/** Opens the promo codes. If one is applied, shows it and removes it when tapped. */
export function PromoBanner({ couponCode, onShowPromo, onApplyCouponCode }: Props) {
  const color = couponCode ? THEME.success : THEME.text;
  return (
    <OpacitySurface
      aria-label={couponCode && `Remove coupon ${couponCode}`}
      onPress={() => (couponCode ? onApplyCouponCode({ code: undefined }) : onShowPromo())}
      style={styles.pill}
      testID="onShowPromo_PromoViewButton"
    >
      <Icon name={couponCode ? 'tag-fill' : 'tag'} size={normalize(16)} color={color} />
      <TXText type={fontType.BC_12} weight={FONTS.medium} color={color}>
        {couponCode
          ? stringFormatting(languagesJson.getValue('addCash', 'appliedCouponBanner'), [couponCode])
          : languagesJson.getValue('addCash', 'checkAllOffers')}
      </TXText>
      <Icon name={couponCode ? 'x' : 'caret-right'} size={normalize(14)} color={color} />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(24),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: 48,
    paddingHorizontal: normalize(20),
  },
});

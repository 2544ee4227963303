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
  /** Called to remove the applied code. */
  onApplyCouponCode: (outcome: PromoOutcome) => void;
}

const REMOVED: PromoOutcome = { code: undefined };

/** A button on the amount step of the classic wallet. Opens the promo codes or, if one is applied, removes it. */
export function PromoBanner({ couponCode, onShowPromo, onApplyCouponCode }: Props) {
  const color = couponCode ? THEME.success : THEME.text;
  return (
    <OpacitySurface
      // The key replaces the button when the code is removed: a double tap must not open the list of codes.
      key={couponCode}
      aria-label={couponCode && `Remove coupon ${couponCode}`}
      onPress={() => (couponCode ? onApplyCouponCode(REMOVED) : onShowPromo())}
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

/*
 * Draws a gradient button that shares the affiliate's tracking link and blocks further taps until
 * that has finished. The picture for sharing is requested on mount, ahead of the first tap. The
 * sharing itself happens in `shareTrackingLink`; this component only tracks whether it is under
 * way.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { getShareImage } from '@/platform/core/settings/settingsActions';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { shareTrackingLink } from '../trackingLink';
import { dispatch } from '../useAffiliate';

interface Props {
  customStyle?: StyleProp<ViewStyle>;
  isSmall?: boolean;
}

/** Shares the affiliate's link. Players who sign up with it become followers. */
export function VellionShareButton({ customStyle, isSmall }: Props) {
  // While true, the button has no press handler, so a second tap can't start another share.
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  // Load the picture that is shared together with the link.
  useEffect(() => dispatch(getShareImage()), []);
  const share = async () => {
    setBusy(true);
    await shareTrackingLink();
    // The button may have left the screen while the share was pending. The ref is read after the
    // `await`, so it tells the state at that moment.
    if (isMounted.current) setBusy(false);
  };
  // One size for the coin and the share icon, so that they match in both variants.
  const iconSize = normalize(isSmall ? 16 : 20);
  return (
    <OpacitySurface
      aria-busy={isBusy}
      onPress={isBusy ? undefined : () => void share()}
      style={[styles.button, isSmall && styles.small, customStyle]}
    >
      <GradientFill colors={THEME.mainAction} />
      <Image source={{ uri: CdnImages.coinIcon }} style={{ height: iconSize, width: iconSize }} />
      <TXText type={isSmall ? fontType.BC_12 : fontType.BC_16} weight={FONTS.semiBold} style={styles.text}>
        {languagesJson.getValue('personalDetails', 'shareText')}
      </TXText>
      <MoreIcon name="share-network" size={iconSize} />
    </OpacitySurface>
  );
}

/**
 * `overflow: 'hidden'` clips the gradient to the rounded corners. In the style array `small`
 * overrides `button`, and `customStyle` comes last, so a caller can override both.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: 48,
    overflow: 'hidden',
    paddingHorizontal: normalize(12),
  },
  small: { gap: normalize(4), paddingHorizontal: normalize(8) },
  text: { ...labelShadow, flexShrink: 1, textAlign: 'center' },
});

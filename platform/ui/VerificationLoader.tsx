import { StyleSheet, View } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, SCREEN_HEIGHT } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from './AutoPlayLottie';
import { GradientFill } from './GradientFill';
import { LiveIndicator } from './LiveIndicator';

interface Props {
  /** For the content of a screen with a header: plain like the header, without the splash screen's gradient. */
  isUnderHeader?: boolean;
}

/** Covers its parent element while the player's address or location is being verified. */
export function VerificationLoader({ isUnderHeader }: Props) {
  const logo = TorvexPlatform.getAnimatedAppLogo();
  return (
    <View role="progressbar" aria-label="Loading..." style={styles.cover}>
      {!isUnderHeader && <GradientFill colors={COLORS.splash_grad} />}
      {logo && <AutoPlayLottie autoPlay loop source={logo} style={styles.logo} />}
      <View style={styles.foot}>
        <TXText type={fontType.BC_14} weight={FONTS.medium}>
          Loading...
        </TXText>
        <LiveIndicator type="middlePageLoading" style={styles.animation} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: COLORS.BG, zIndex: 9_999_999 },
  logo: { bottom: SCREEN_HEIGHT / 3, height: normalize(90), position: 'absolute', width: normalize(90) },
  foot: { alignItems: 'center', bottom: 40, position: 'absolute' },
  animation: { height: 60, width: 60 },
});

import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import { identityAnimations } from '@/platform/assets/identityAnimations';
import { COLORS } from '@/platform/core/identity/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { type CdnImage, CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';

interface Props {
  title: string;
  subtitle?: string;
  image: CdnImage;
  /** Whether a coloured bar grows across the picture. */
  withAnimation?: boolean;
  /** Whether a scanner moves over the picture. */
  withScannerAnimation?: boolean;
  customImageStyle?: StyleProp<ImageStyle>;
}

/** Fills the screen while the server reads a document or checks the player's details. */
export const DocumentUploadProgress = (props: Props) => {
  const { title, subtitle, image, withAnimation, withScannerAnimation, customImageStyle } = props;
  return (
    <View style={styles.page}>
      <View style={styles.scene}>
        <Image source={{ uri: CdnImages.bgCircle }} aria-hidden style={styles.circle} />
        <Image
          source={{ uri: CdnImages[image] }}
          aria-hidden
          resizeMode="contain"
          style={[styles.picture, customImageStyle]}
        />
        {withAnimation && (
          <View style={styles.barArea}>
            <AnimatedView motion={growingBar} style={styles.bar} />
          </View>
        )}
        {withScannerAnimation && (
          <AutoPlayLottie autoPlay loop source={identityAnimations.scan} style={styles.scanner} />
        )}
      </View>
      <TXText role="status" type={fontType.BC_14} weight={FONTS.medium} style={styles.text}>
        {title}
      </TXText>
      <TXText type={fontType.BC_12} color={COLORS.white50} style={styles.text}>
        {subtitle}
      </TXText>
    </View>
  );
};

const growingBar = {
  animationDuration: 3_000,
  animationIterationCount: 'infinite',
  animationName: keyframes({ from: { width: 16 }, to: { width: normalize(103) } }),
  animationTimingFunction: 'linear',
} as const;

const CIRCLE = normalize(200);
const PICTURE = normalize(115);
const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center', padding: normalize(16) },
  scene: { alignItems: 'center', height: CIRCLE, justifyContent: 'center', marginBottom: normalize(8), width: CIRCLE },
  circle: { height: CIRCLE, position: 'absolute', width: CIRCLE },
  picture: { height: PICTURE, width: PICTURE },
  barArea: { height: normalize(63), position: 'absolute', width: normalize(103) },
  bar: { backgroundColor: 'rgba(126, 242, 149, 0.3)', borderRadius: normalize(8), height: '100%' },
  scanner: { height: normalize(64), position: 'absolute', width: normalize(64) },
  text: { textAlign: 'center' },
});

import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LottieControls } from '@/device/Lottie.types';
import { BottomSheet, type DialogProps, MainButton, normalize } from '@/platform';
import type { AnimationSource } from '@/src/animations/loadAnimation';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { TagText } from '../TagText';
import { SlideLeftHoc } from './SlideLeftHoc';

export interface FtuxInfo {
  /** Both fill the sheet, with the animation on top. */
  imageSource?: ImageSource;
  lottieSource?: AnimationSource;
  tagText?: string;
}

/** A text with a shadow, which is a black copy below it. */
const OverlayText = ({ text }: { text: string }) => (
  <View>
    <Text fontSize={28} weight="medium" textAlign="center" color={COLORS.Black} aria-hidden style={styles.shadow}>
      {text}
    </Text>
    <Text fontSize={28} weight="medium" textAlign="center">
      {text}
    </Text>
  </View>
);

/** Hindi: "With emojis, bring emotion into the game! With the thrill of winning! Or the grief of losing a pawn." */
const SLOGANS = ['Emojis ke sath, laao game me jazbat!', 'With Jeetne ka josh!', 'Ya apni goti katne ka gham'].map(
  (text) => <OverlayText key={text} text={text} />,
);

/** The animation has a scene of this length for each slogan. */
const SCENE_FRAMES = 213;

/** Introduces the emojis that players can send each other during a match. Shown to new players in the lobby. */
export function FtuxModal({ data, onClose }: DialogProps<FtuxInfo>) {
  const { imageSource, lottieSource, tagText = 'New Launch' } = data;
  const animation = useRef<LottieControls>(null);
  const playScene = (index: number) => {
    const firstFrame = index * SCENE_FRAMES;
    // Pass the last frame as well: in a hidden browser tab, the animation would otherwise run on into the next scene.
    animation.current?.play(firstFrame, firstFrame + SCENE_FRAMES - 1);
  };
  return (
    <BottomSheet closable onDismiss={onClose} style={styles.sheet}>
      <View style={styles.background}>
        {imageSource && <Image source={imageSource} width="100%" height="100%" resizeMode="cover" />}
        {lottieSource && <LottieView ref={animation} loop source={lottieSource} style={StyleSheet.absoluteFill} />}
      </View>
      <TagText role="heading" text={tagText} fontSize={14} style={styles.tag} />
      <View style={styles.content}>
        <SlideLeftHoc slideDuration={2_500} slideTransitionDuration={300} onSlide={playScene}>
          {SLOGANS}
        </SlideLeftHoc>
        <MainButton title={DEFAULT.okay} onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  // The tag extends over the sheet's edge.
  sheet: { overflow: 'visible' },
  background: {
    ...StyleSheet.absoluteFill,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
    overflow: 'hidden',
  },
  tag: { top: -normalize(12) },
  // Leaves the upper half to the animation.
  content: { padding: normalize(16), paddingTop: normalize(256) },
  shadow: { left: 2, position: 'absolute', right: -2, top: 1 },
});

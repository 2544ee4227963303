import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize, Shimmer } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GTPopupModal } from '@/src/ui/dialogs/GTPopupModal';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

interface BattleIntroductionProps {
  onClose: () => void;
  /** Takes the place of the picture and the header. */
  thumbnail?: ReactNode;
  assetSource?: ImageSource;
  header?: string;
  /** What speaks for it. */
  points?: readonly { title?: string; desc?: string }[];
  tagText?: string;
  /** Buttons and choices. */
  children?: ReactNode;
}

/** Presents a new kind of battle. */
export function BattleIntroduction(props: BattleIntroductionProps) {
  const { onClose, thumbnail, assetSource, header, points = [], tagText, children } = props;
  return (
    <GTPopupModal closable onClose={onClose}>
      {thumbnail ?? (
        <View style={styles.heading}>
          <Image source={assetSource} width={normalize(70)} height={normalize(70)} />
          <Text fontSize={14}>Introducing</Text>
          <Text role="heading" fontSize={20} weight="semibold" textAlign="center">
            {header}
          </Text>
        </View>
      )}
      {tagText && <GoldTag text={tagText} />}
      <View style={styles.content}>
        {points.map(({ title, desc }) => (
          <View key={title} style={styles.point}>
            <Image source={lobbyImages.dcTick} width={normalize(24)} height={normalize(24)} />
            <View style={styles.texts}>
              <Text fontSize={14} weight="medium">
                {title}
              </Text>
              <Text fontSize={12} color={COLORS.White7}>
                {desc}
              </Text>
            </View>
          </View>
        ))}
        <View style={styles.choices}>{children}</View>
      </View>
    </GTPopupModal>
  );
}

/** Hangs from the sheet's upper edge. */
const GoldTag = ({ text }: { text: string }) => (
  <View style={styles.tagPlace}>
    <LinearGradient colors={['#F9C921', '#C56401']} style={styles.tag}>
      <Text fontSize={12} weight="bold" color={COLORS.Black}>
        {text}
      </Text>
      <Shimmer
        height="100%"
        width="100%"
        color="transparent"
        opacity={0.84}
        duration={3_000}
        containerStyle={StyleSheet.absoluteFill}
      />
    </LinearGradient>
  </View>
);

const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: normalize(4), paddingTop: normalize(36) },
  content: { gap: normalize(16), padding: normalize(16) },
  point: { flexDirection: 'row', gap: normalize(12) },
  texts: { flex: 1 },
  choices: { alignItems: 'center', gap: normalize(8) },
  tagPlace: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: 0 },
  tag: {
    borderBottomLeftRadius: normalize(10),
    borderBottomRightRadius: normalize(10),
    overflow: 'hidden',
    paddingHorizontal: normalize(14),
    paddingVertical: normalize(4),
  },
});

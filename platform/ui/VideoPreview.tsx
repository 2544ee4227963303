import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from './Icon';
import { Image } from './Image';
import { OpacitySurface } from './OpacitySurface';

interface Props {
  title?: string;
  /** The topics of the video. */
  tags?: readonly string[];
  /** The thumbnail's URL. */
  thumbnailImage?: string;
  /** Shows the title next to the picture instead of below it. */
  compact?: boolean;
  onPress: () => void;
}

/** A card that offers an explainer video. Only the picture, with its play icon, can be tapped. */
export function VideoPreview({ title, tags = [], thumbnailImage, compact, onPress }: Props) {
  return (
    <LinearGradient colors={GRADIENTS.gstInfoBox} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
      <View style={compact ? styles.row : styles.column}>
        <OpacitySurface
          aria-label={['Play video', title].filter(Boolean).join(': ')}
          onPress={onPress}
          style={[styles.picture, compact ? styles.small : styles.wide]}
        >
          {thumbnailImage ? (
            <Image aria-hidden source={{ uri: thumbnailImage }} resizeMode="cover" style={StyleSheet.absoluteFill} />
          ) : null}
          <View style={styles.playIcon}>
            <Icon name="play-circle-fill" size={normalize(36)} />
          </View>
        </OpacitySurface>
        {title ? (
          <TXText type={fontType.BC_14} weight={FONTS.medium} style={compact && styles.beside}>
            {title}
          </TXText>
        ) : null}
      </View>
      {tags.length > 0 && (
        <View style={styles.tags}>
          {tags.map((tag) => (
            <TXText key={tag} type={fontType.BC_10} color={THEME.supportingText} style={styles.tag}>
              {tag}
            </TXText>
          ))}
        </View>
      )}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(12),
    borderWidth: StyleSheet.hairlineWidth,
    gap: normalize(12),
    padding: normalize(12),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  column: { gap: normalize(12) },
  beside: { flex: 1 },
  picture: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(8),
    justifyContent: 'center',
    overflow: 'hidden',
  },
  playIcon: { zIndex: 1 },
  small: { aspectRatio: 1.77, width: normalize(120) },
  wide: { aspectRatio: 2.6 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: normalize(6) },
  tag: {
    backgroundColor: THEME.field,
    borderRadius: normalize(12),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(4),
  },
});

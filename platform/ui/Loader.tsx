import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { Text } from '@/platform/core/theme/Text';
import { LiveIndicator } from './LiveIndicator';

interface Props {
  isLoading?: boolean;
  text?: string;
  customStyle?: StyleProp<ViewStyle>;
  customLoaderStyle?: StyleProp<ViewStyle>;
}

/** While `isLoading`, covers its parent with a dimmed layer that shows an animation and blocks touches. */
export function Loader({ isLoading, text, customStyle, customLoaderStyle }: Props) {
  if (!isLoading) return null;
  return (
    <View role="progressbar" aria-label={text ?? 'Loading'} style={[styles.cover, customStyle]}>
      {text ? <Text style={styles.text}>{text}</Text> : null}
      <LiveIndicator type="loading" style={[styles.animation, customLoaderStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
    justifyContent: 'center',
    zIndex: 9_999_999,
  },
  text: { color: COLORS.white, fontFamily: FONTS.semiBold, fontSize: 16 },
  animation: { height: 60, width: 60 },
});

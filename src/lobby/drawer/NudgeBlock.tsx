import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { labelShadow, normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

interface NudgeBlockProps {
  image?: ImageSource;
  title: string;
  body: string;
  buttonText: string;
  /** White instead of green. */
  hasWhiteButton?: boolean;
  onPress: () => void;
}

/** A card in the Home screen's menu that asks the player to do something, such as update the app. */
export function NudgeBlock({ image, title, body, buttonText, hasWhiteButton, onPress }: NudgeBlockProps) {
  const colors = hasWhiteButton ? DEFAULT_LOBBY_THEME.buttons.white : GREEN;
  return (
    <LinearGradient colors={DEFAULT_LOBBY_THEME.lobby.cash_game.default.nudgeBlockGradient} style={styles.card}>
      {image && <Image source={image} width={PICTURE} height={PICTURE} />}
      <View style={styles.texts}>
        <Text fontSize={14} weight="semibold">
          {title}
        </Text>
        <Text fontSize={12} color={COLORS.White7}>
          {body}
        </Text>
        <TouchableView style={styles.touch} onPress={onPress}>
          <LinearGradient colors={colors} style={styles.button}>
            <Text
              fontSize={12}
              weight="semibold"
              numberOfLines={1}
              color={hasWhiteButton ? COLORS.Green1 : undefined}
              style={!hasWhiteButton && labelShadow}
            >
              {buttonText}
            </Text>
          </LinearGradient>
        </TouchableView>
      </View>
    </LinearGradient>
  );
}

const GREEN = ['rgba(69, 165, 90, 1)', 'rgba(47, 126, 45, 1)'] as const;
const PICTURE = normalize(56);
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
    paddingBottom: normalize(8),
  },
  texts: { flex: 1, gap: normalize(4) },
  touch: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: normalize(48) },
  button: { borderRadius: normalize(8), paddingHorizontal: normalize(16), paddingVertical: normalize(8) },
});

import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon, type IconName } from './Icon';
import { Image } from './Image';
import { MainButton } from './MainButton';
import { OpacitySurface } from './OpacitySurface';

interface Props {
  title?: string;
  body?: string;
  /** Pass either an icon's name or the URL of a `picture`. */
  icon?: IconName;
  picture?: string;
  button?: { title: string; onPress: () => void };
  /** Called when the card itself is tapped. */
  onPress?: () => void;
  onClose?: () => void;
}

/** A card with a hint or a link, usually above a screen's main content. */
export function NudgeBlock({ title, body, icon, picture, button, onPress, onClose }: Props) {
  const card = (
    <View style={styles.card}>
      <View style={styles.row}>
        {icon && <Icon name={icon} size={normalize(24)} color={THEME.accent} />}
        {picture && <Image aria-hidden source={{ uri: picture }} resizeMode="contain" style={styles.picture} />}
        <View style={styles.texts}>
          {title && (
            <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
              {title}
            </TXText>
          )}
          {body && (
            <TXText type={fontType.BC_12} color={THEME.supportingText}>
              {body}
            </TXText>
          )}
        </View>
        {onPress && <Icon name="caret-right" size={normalize(16)} />}
        {onClose && (
          <OpacitySurface aria-label="Close" onPress={onClose} style={styles.close}>
            <Icon name="x" size={normalize(16)} />
          </OpacitySurface>
        )}
      </View>
      {button && <MainButton {...button} />}
    </View>
  );
  return onPress ? <OpacitySurface onPress={onPress}>{card}</OpacitySurface> : card;
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.raised,
    borderColor: THEME.line,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(12),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  picture: { height: normalize(40), width: normalize(40) },
  texts: { flex: 1, gap: normalize(4) },
  close: {
    alignItems: 'center',
    height: 48,
    justifyContent: 'center',
    marginRight: -normalize(12),
    marginVertical: -normalize(12),
    width: 48,
  },
});

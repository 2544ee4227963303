import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from './Icon';
import { OpacitySurface } from './OpacitySurface';

interface Props {
  title: string;
  text?: string;
  isChosen: boolean;
  /** The option cannot be selected, and is dimmed. */
  disabled?: boolean;
  /** Leave it out to ignore taps for a moment without dimming the option. */
  onPress?: () => void;
}

/** One of a few options to choose from. Put them into a view with the role "radiogroup". */
export const RadioCard = ({ title, text, isChosen, disabled, onPress }: Props) => (
  <OpacitySurface
    role="radio"
    aria-checked={isChosen}
    disabled={disabled}
    onPress={onPress}
    style={[styles.card, isChosen && styles.chosen, disabled && styles.faint]}
  >
    <View style={styles.texts}>
      <TXText type={fontType.BC_14} weight={text ? FONTS.bold : FONTS.regular}>
        {title}
      </TXText>
      {text && (
        <TXText type={fontType.BC_13} color={THEME.supportingText}>
          {text}
        </TXText>
      )}
    </View>
    <Icon
      name={isChosen ? 'radio-button-fill' : 'circle'}
      size={normalize(20)}
      color={isChosen ? THEME.accent : THEME.faintText}
    />
  </OpacitySurface>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderColor: 'transparent',
    borderRadius: normalize(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
  chosen: { backgroundColor: THEME.raised, borderColor: THEME.accent },
  faint: { opacity: 0.4 },
  texts: { flex: 1, gap: normalize(4) },
});

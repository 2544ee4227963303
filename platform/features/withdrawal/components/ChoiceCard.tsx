import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  isChosen: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** A radio button for one of several ways to withdraw. Its content includes a `RadioMark`. */
export const ChoiceCard = ({ isChosen, onPress, children }: Props) => (
  <OpacitySurface
    role="radio"
    aria-checked={isChosen}
    activeOpacity={isChosen ? 1 : undefined}
    onPress={isChosen ? undefined : onPress}
  >
    {/* The bright gradient is named after its other use: the summary of a withdrawal without TDS. */}
    <LinearGradient
      colors={isChosen ? GRADIENTS.noTdsWithdrawalOption : GRADIENTS.withdrawalOption}
      style={[styles.card, isChosen && styles.chosen]}
    >
      {children}
    </LinearGradient>
  </OpacitySurface>
);

export const RadioMark = ({ isChosen }: { isChosen: boolean }) => (
  <Icon
    name={isChosen ? 'radio-button-fill' : 'circle'}
    size={normalize(22)}
    color={isChosen ? THEME.success : THEME.faintText}
  />
);

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(8),
    padding: normalize(16),
  },
  chosen: { borderColor: THEME.text },
});

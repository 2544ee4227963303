import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from './GradientFill';
import { IconShape } from './Icon';
import { OpacitySurface } from './OpacitySurface';

export interface MainButtonProps {
  title: string;
  /** The shape of one that stands before the title. */
  icon?: string;
  /** A small line under the title: what the press leads to. */
  note?: string;
  onPress: () => void;
  /** What the press began still runs: a spinner stands in place of the title, and presses do nothing. */
  isBusy?: boolean;
  disabled?: boolean;
  /** The second choice, or the one that loses something. */
  isQuiet?: boolean;
  /** Leads to the money that is missing, in the colour of what cannot be paid yet. */
  isYellow?: boolean;
  /** Lies on a white card. */
  onWhite?: boolean;
  /** For its place alone: margins, or its share of a row. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The one thing that a view is for. It is as wide as what it lies in. Buttons of other looks are in `buttons/`. */
export function MainButton(props: MainButtonProps) {
  const { title, icon, note, onPress, isBusy, disabled, isQuiet, isYellow, onWhite, style, testID } = props;
  const color = isYellow ? THEME.onWhite.text : labelColor({ disabled, isQuiet, onWhite });
  const shadow = color === THEME.text && !isQuiet && labelShadow;
  const fill = isYellow ? THEME.missingMoney : disabled ? THEME.mainActionDisabled : THEME.mainAction;
  return (
    <OpacitySurface
      aria-busy={isBusy}
      // A busy button still takes the press: else it would go to the card under the button.
      activeOpacity={isBusy ? 1 : undefined}
      disabled={disabled}
      onPress={isBusy ? undefined : onPress}
      style={[styles.button, isQuiet && styles.quiet, isQuiet && onWhite && styles.quietOnWhite, style]}
      testID={testID}
    >
      {!isQuiet && <GradientFill colors={fill} />}
      <View collapsable={false} style={[styles.label, isBusy && styles.hidden]}>
        {icon && <IconShape shape={icon} size={normalize(20)} color={color} />}
        <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={color} style={[styles.title, shadow]}>
          {title}
        </TXText>
      </View>
      {note && (
        <TXText type={fontType.BC_10} color={color} style={[styles.title, shadow, isBusy && styles.hidden]}>
          {note}
        </TXText>
      )}
      {isBusy && (
        <View style={styles.spinner}>
          <ActivityIndicator color={color} />
        </View>
      )}
    </OpacitySurface>
  );
}

function labelColor({ disabled, isQuiet, onWhite }: Pick<MainButtonProps, 'disabled' | 'isQuiet' | 'onWhite'>) {
  if (isQuiet && onWhite) return disabled ? THEME.onWhite.faintText : THEME.onWhite.text;
  // On white the green of a disabled button is pale: a dimmed title would be lost in it.
  return disabled && !onWhite ? THEME.faintText : THEME.text;
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderRadius: normalize(14),
    justifyContent: 'center',
    minHeight: normalize(52),
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
  quiet: { borderColor: THEME.faintText, borderWidth: 1 },
  quietOnWhite: { borderColor: THEME.onWhite.faintText },
  label: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  title: { flexShrink: 1, textAlign: 'center' },
  // Keeps its room, so that the button keeps its size.
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

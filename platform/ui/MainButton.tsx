import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { useLockFields } from './fields/fieldLock';
import { GradientFill } from './GradientFill';
import { IconShape } from './Icon';
import { OpacitySurface } from './OpacitySurface';

export interface MainButtonProps {
  title: string;
  /** The SVG path of an icon shown before the title. */
  icon?: string;
  /** A small line below the title that says what the button leads to. */
  note?: string;
  onPress: () => void;
  /** The action is still running: shows a spinner instead of the title, ignores taps and locks the text fields. */
  isBusy?: boolean;
  disabled?: boolean;
  /** Outlined instead of filled, for a secondary or destructive action. */
  isQuiet?: boolean;
  /** Yellow, for a button that adds missing money. Amounts that the player cannot pay yet have the same colour. */
  isYellow?: boolean;
  /** White, for leaving what the green button below continues. */
  isWhite?: boolean;
  /** Whether the button is on a white card. */
  onWhite?: boolean;
  /** Only for the layout: margins, or the button's share of a row. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The main action of a view, as wide as its container. Other kinds of buttons are in `buttons/`. */
export function MainButton(props: MainButtonProps) {
  const { title, icon, note, onPress, isBusy, disabled, isQuiet, isYellow, isWhite, onWhite, style, testID } = props;
  useLockFields(isBusy === true);
  const color = isYellow || isWhite ? THEME.onWhite.text : labelColor({ disabled, isQuiet, onWhite });
  // A white label on a filled button has a shadow.
  const shadow = color === THEME.text && !isQuiet && labelShadow;
  const fill = isYellow ? THEME.missingMoney : disabled ? THEME.mainActionDisabled : THEME.mainAction;
  return (
    <OpacitySurface
      aria-busy={isBusy}
      // A busy button still captures taps: otherwise they would reach the card below it.
      activeOpacity={isBusy ? 1 : undefined}
      disabled={disabled}
      onPress={isBusy ? undefined : onPress}
      style={[styles.button, isQuiet && styles.quiet, isQuiet && onWhite && styles.quietOnWhite, style]}
      testID={testID}
    >
      {!isQuiet && <GradientFill colors={isWhite ? WHITE : fill} />}
      {/* `collapsable={false}` makes phones keep the native view while its opacity changes. */}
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

const WHITE = [THEME.onWhite.card, THEME.onWhite.card] as const;

function labelColor({ disabled, isQuiet, onWhite }: Pick<MainButtonProps, 'disabled' | 'isQuiet' | 'onWhite'>) {
  if (isQuiet && onWhite) return disabled ? THEME.onWhite.faintText : THEME.onWhite.text;
  // A disabled button on white is pale green, on which a dimmed title would be unreadable.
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
  // Takes up space while hidden, so that the button keeps its size.
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

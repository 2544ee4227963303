import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isInOtherWindow } from '@/device/appState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { ErrorLine } from './ErrorLine';
import { TextInput, type TextInputProps } from './TextInput';

interface Props extends TextInputProps {
  /** Shown above the field. */
  label?: string;
  /** The error message. Pass "" if there is none yet, to reserve the space for one. */
  error?: string;
  /** Shown before and after the text. */
  start?: ReactNode;
  end?: ReactNode;
  /** The value has been accepted: it is shown in green and can no longer be changed. */
  isDone?: boolean;
  /** The field is on a white card. */
  onWhite?: boolean;
  /** The style around the label, the field and the error, such as margins. `style` applies to the typed text. */
  place?: StyleProp<ViewStyle>;
}

/** The text field for new forms: a frame, with an optional label above and an error message below. */
export function TextField({ label, error, start, end, isDone, onWhite, place, ...input }: Props) {
  const { onFocus, onBlur, style } = input;
  const [isFocused, setFocused] = useState(false);
  const { supportingText, faintText } = onWhite ? THEME.onWhite : THEME;
  return (
    <View style={place}>
      {label && (
        <TXText type={fontType.BC_12} color={supportingText} style={styles.label}>
          {label}
        </TXText>
      )}
      <View
        style={[
          styles.frame,
          onWhite && styles.frameOnWhite,
          input.multiline && styles.tallFrame,
          isFocused && (onWhite ? styles.focusedOnWhite : styles.focused),
          isDone && styles.done,
          !!error && styles.wrong,
        ]}
      >
        {start}
        <TextInput
          aria-label={label ?? input.placeholder}
          placeholderTextColor={faintText}
          editable={!isDone}
          {...input}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            // A player who switches to another browser window has not finished typing.
            if (!isInOtherWindow()) onBlur?.(event);
          }}
          style={[styles.input, onWhite && styles.inputOnWhite, style, isDone && styles.doneInput]}
        />
        {end}
      </View>
      {error !== undefined && <ErrorLine text={error} onWhite={onWhite} isTyping={isFocused} />}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { marginBottom: normalize(6) },
  frame: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1.5,
    flexDirection: 'row',
    height: normalize(54),
    paddingHorizontal: normalize(16),
  },
  /** Room for four lines. */
  tallFrame: { height: normalize(112), paddingVertical: normalize(12) },
  frameOnWhite: { backgroundColor: THEME.onWhite.card, borderColor: THEME.onWhite.line },
  focused: { borderColor: THEME.accent },
  focusedOnWhite: { borderColor: THEME.onWhite.accent },
  done: { backgroundColor: THEME.onWhite.card, borderColor: THEME.onWhite.success },
  doneInput: { color: THEME.onWhite.success, fontFamily: FONTS.semiBold },
  wrong: { borderColor: THEME.danger },
  input: { color: THEME.text, flex: 1, fontSize: normalize(15), height: '100%', minWidth: 0, padding: 0 },
  inputOnWhite: { color: THEME.onWhite.text },
});

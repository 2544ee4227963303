import { type Ref, useEffectEvent, useLayoutEffect, useState } from 'react';
import { TextInput as NativeTextInput, type TextInputProps as NativeTextInputProps, StyleSheet } from 'react-native';
import { toAsciiDigits } from '@/device/asciiDigits';
import { hasScreenKeyboard } from '@/device/keyboard';
import { FONTS } from '@/platform/core/theme/FONTS';
import { composedText, cursorAfterReformatting, keepCursor } from './digits';
import { useFieldLock } from './fieldLock';

/** The value of a `ref`, to focus or clear the field. */
export type TextInputHandle = NativeTextInput;
export type TextInputProps = Omit<NativeTextInputProps, 'onChange'> & { ref?: Ref<TextInputHandle> };

/** What was typed or deleted before the end of the text, on a phone. */
interface Edit {
  field: TextInputHandle;
  text: string;
  cursor: number;
  isBackspace: boolean;
}

/**
 * The base of all text fields. Sizes are already scaled to the screen, so the system's font scaling is disabled. Digits
 * of Indian scripts are reported as 0 to 9, except in multi-line fields, whose text only people read.
 */
export function TextInput({ style, ...rest }: TextInputProps) {
  const { multiline, value, caretHidden } = rest;
  const { isLocked, isDimmed } = useFieldLock();
  const onChangeText = (text: string) => {
    if (!isLocked()) rest.onChangeText?.(text);
  };
  // Set while the field must keep showing what was typed, although `onChangeText` got the converted digits.
  const [composed, setComposed] = useState<string>();
  const shownText = composed && toAsciiDigits(composed) === value ? composed : value;
  // When the field reformats an edited text, phones move the cursor to a wrong place.
  const [edit, setEdit] = useState<Edit>();
  const restoreCursor = useEffectEvent(({ field, text, cursor, isBackspace }: Edit) => {
    if (shownText === undefined || shownText === text) return;
    const newCursor = cursorAfterReformatting(shownText, text, cursor, isBackspace);
    if (newCursor !== undefined) field.setSelection(newCursor, newCursor);
  });
  useLayoutEffect(() => {
    if (edit) restoreCursor(edit);
  }, [edit]);
  const digitProps = !multiline && {
    value: shownText,
    // In browsers, Enter would take the focus away.
    ...(!hasScreenKeyboard() && { blurOnSubmit: false }),
    onChange: (event: Parameters<typeof composedText>[0]) => {
      keepCursor(event, rest);
      // Browsers don't report the selection.
      const { text, selection } = event.nativeEvent as { text: string; selection?: { start: number } };
      if (selection && selection.start < text.length && !caretHidden) {
        const field = event.target as unknown as TextInputHandle;
        setEdit({ field, text, cursor: selection.start, isBackspace: text.length < (value ?? '').length });
      }
      setComposed(composedText(event, rest));
    },
    onChangeText: (text: string) => onChangeText(toAsciiDigits(text)),
  };
  return (
    <NativeTextInput
      allowFontScaling={false}
      aria-busy={isDimmed}
      {...rest}
      onChangeText={onChangeText}
      {...digitProps}
      style={[styles.field, isDimmed && styles.dimmed, style]}
    />
  );
}

const styles = StyleSheet.create({
  // Fields show their focus with the frame, so the browser's outline is hidden.
  field: { fontFamily: FONTS.regular, includeFontPadding: false, outlineWidth: 0 },
  dimmed: { opacity: 0.5 },
});

import type { TextInputProps } from 'react-native';
import { toAsciiDigits } from '@/device/asciiDigits';
import { inBrowser } from '@/device/system';

type ChangeEvent = Parameters<NonNullable<TextInputProps['onChange']>>[0];

/**
 * Returns the typed text if the field must keep showing it, although the app gets the converted digits. That is so
 * while the keyboard composes a word, which would be duplicated if the field replaced it. Otherwise returns undefined.
 */
export function composedText({ nativeEvent }: ChangeEvent, { keyboardType, inputMode = 'text' }: TextInputProps) {
  const { text } = nativeEvent;
  if (toAsciiDigits(text) === text) return undefined;
  // Only browsers report composing. On phones, any keyboard with letters may be doing it.
  const mayCompose = inBrowser
    ? (nativeEvent as unknown as InputEvent).isComposing
    : !keyboardType && !/numeric|decimal|tel/.test(inputMode);
  return mayCompose ? text : undefined;
}

/** Removes the separators that a field inserts between letters and digits. */
const withoutSeparators = (text: string) => text.replace(/[\s,/]/g, '');

/**
 * Returns where the cursor belongs after a field has reformatted the typed text, such as "2503,000" to "25,03,000": as
 * many letters and digits follow it as before. Undefined if those have changed.
 */
export function cursorAfterReformatting(
  formatted: string,
  typed: string,
  typedCursor: number,
  isBackspace: boolean,
): number | undefined {
  const typedRest = toAsciiDigits(typed.slice(typedCursor));
  if (!withoutSeparators(formatted).endsWith(withoutSeparators(typedRest))) return undefined;
  // If the text after the cursor is unchanged, the cursor stays right before it. Otherwise, search from the end.
  let cursor = formatted.endsWith(typedRest) ? formatted.length - typedRest.length : formatted.length;
  while (withoutSeparators(formatted.slice(cursor)) !== withoutSeparators(typedRest)) cursor--;
  // Move past a separator beside the cursor. Otherwise Backspace and Delete would only ever delete that separator,
  // which the field inserts again. A space before a letter is not a separator, but typed by the player, as in a name.
  if (isBackspace) return formatted.slice(0, cursor).replace(/[\s,/]+$/, '').length;
  return formatted.length - formatted.slice(cursor).replace(/^[\s,/]+(?=\d)/, '').length;
}

/** In browsers, keeps the cursor in place. It would jump to the end when React replaces the typed text. */
export function keepCursor({ nativeEvent, target }: ChangeEvent, { caretHidden }: TextInputProps) {
  // If the cursor is hidden, further input belongs at the end.
  if (!inBrowser || caretHidden) return;
  const field = target as unknown as HTMLInputElement;
  const { text, inputType } = nativeEvent as unknown as InputEvent & { text: string };
  const { selectionStart: typedCursor } = field;
  // Email fields don't report the cursor's position.
  if (typedCursor === null || typedCursor === text.length) return;
  // React replaces the text only after this event.
  queueMicrotask(() => {
    const { value } = field;
    // When a field is full, the focus may have moved to the next one, and must stay there.
    if (value === text || field !== document.activeElement) return;
    const cursor = cursorAfterReformatting(value, text, typedCursor, /Backward$/.test(inputType));
    if (cursor !== undefined) field.setSelectionRange(cursor, cursor);
  });
}

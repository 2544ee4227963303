import type { TextInputProps } from 'react-native';
import { inBrowser } from '@/device/system';

/** The digits of Arabic and Urdu, then those of the Indian scripts from Devanagari to Malayalam. */
const SCRIPT_DIGITS =
  /[\u0660-\u0669\u06f0-\u06f9\u0966-\u096f\u09e6-\u09ef\u0a66-\u0a6f\u0ae6-\u0aef\u0b66-\u0b6f\u0be6-\u0bef\u0c66-\u0c6f\u0ce6-\u0cef\u0d66-\u0d6f]/g;

/** Indian keyboards can type the digits of their own script, but the servers and our checks only accept 0 to 9. */
export const toAsciiDigits = (text: string): string =>
  text.replace(SCRIPT_DIGITS, (digit) => String((digit.charCodeAt(0) & 15) - (digit < '\u0900' ? 0 : 6)));

type ChangeEvent = Parameters<NonNullable<TextInputProps['onChange']>>[0];

/**
 * Returns the text that a field should keep showing as typed, although the app gets the converted digits: replacing a
 * word that the keyboard is still composing would duplicate it. Only browsers report composing.
 */
export function composedText(
  { nativeEvent, target }: ChangeEvent,
  { keyboardType, inputMode = 'text', caretHidden }: TextInputProps,
) {
  const { text } = nativeEvent;
  const inputEvent = nativeEvent as unknown as InputEvent & { text: string };
  // If the cursor is hidden, further input belongs at the end.
  if (inBrowser && !caretHidden) restoreCursor(target as unknown as HTMLInputElement, inputEvent);
  if (toAsciiDigits(text) === text) return undefined;
  const mayCompose = inBrowser ? inputEvent.isComposing : !keyboardType && !/numeric|decimal|tel/.test(inputMode);
  return mayCompose ? text : undefined;
}

/** Removes the separators that a field inserts between letters and digits. */
const withoutSeparators = (text: string) => text.replace(/[\s,/]/g, '');

/**
 * Returns the cursor's position after a field has reformatted the typed text: as many letters and digits follow it as
 * before. Undefined if those have changed.
 */
export function cursorIn(value: string, typed: string, cursor: number, isBackspace: boolean): number | undefined {
  const rest = toAsciiDigits(typed.slice(cursor));
  if (!withoutSeparators(value).endsWith(withoutSeparators(rest))) return undefined;
  let at = value.endsWith(rest) ? value.length - rest.length : value.length;
  while (withoutSeparators(value.slice(at)) !== withoutSeparators(rest)) at--;
  // Otherwise Backspace would never get past a comma that is inserted again, nor Delete past one before a digit.
  if (isBackspace) return value.slice(0, at).replace(/[\s,/]+$/, '').length;
  return value.length - value.slice(at).replace(/^[\s,/]+(?=\d)/, '').length;
}

/** Keeps the cursor in place. It would jump to the end when React replaces the text. */
function restoreCursor(field: HTMLInputElement, { text, inputType }: InputEvent & { text: string }) {
  const { selectionStart: cursor } = field;
  // Email fields don't report the cursor's position.
  if (cursor === null || cursor === text.length) return;
  queueMicrotask(() => {
    const { value } = field;
    // A full field may have moved the focus to the next one, and must not take it back.
    if (value === text || field !== document.activeElement) return;
    const at = cursorIn(value, text, cursor, /Backward$/.test(inputType));
    if (at !== undefined) field.setSelectionRange(at, at);
  });
}

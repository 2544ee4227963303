import type { TextInputProps } from 'react-native';
import { inBrowser } from '@/device/system';

/** Those of Urdu, then from Devanagari to Malayalam. */
const FIGURES =
  /[\u0660-\u0669\u06f0-\u06f9\u0966-\u096f\u09e6-\u09ef\u0a66-\u0a6f\u0ae6-\u0aef\u0b66-\u0b6f\u0be6-\u0bef\u0c66-\u0c6f\u0ce6-\u0cef\u0d66-\u0d6f]/g;

/** Indian keyboards type the figures of their own script; servers and rules know 0 to 9 alone. */
export const withOurFigures = (text: string): string =>
  text.replace(FIGURES, (figure) => String((figure.charCodeAt(0) & 15) - (figure < '\u0900' ? 0 : 6)));

type ChangeEvent = Parameters<NonNullable<TextInputProps['onChange']>>[0];

/**
 * What a field goes on showing as it was typed, though the app reads our figures: a word that the keyboard still
 * composes would be written twice if it were replaced. Only browsers tell when one does.
 */
export function composedText(
  { nativeEvent, target }: ChangeEvent,
  { keyboardType, inputMode = 'text', caretHidden }: TextInputProps,
) {
  const { text } = nativeEvent;
  const inputEvent = nativeEvent as unknown as InputEvent & { text: string };
  // Where no cursor is seen, what is typed next belongs to the end.
  if (inBrowser && !caretHidden) keepCursor(target as unknown as HTMLInputElement, inputEvent);
  if (withOurFigures(text) === text) return undefined;
  const mayCompose = inBrowser ? inputEvent.isComposing : !keyboardType && !/numeric|decimal|tel/.test(inputMode);
  return mayCompose ? text : undefined;
}

/** Without what a field itself puts between letters and digits. */
const bare = (text: string) => text.replace(/[\s,/]/g, '');

/**
 * Where the cursor belongs once a field has made another text of the one that was typed: as many letters and digits stay
 * behind it. Undefined where they are others.
 */
export function cursorIn(value: string, typed: string, cursor: number, isBackspace: boolean): number | undefined {
  const rest = withOurFigures(typed.slice(cursor));
  if (!bare(value).endsWith(bare(rest))) return undefined;
  let at = value.endsWith(rest) ? value.length - rest.length : value.length;
  while (bare(value.slice(at)) !== bare(rest)) at--;
  // Backspace would never get past a comma that comes back, nor would Delete past one before a digit.
  if (isBackspace) return value.slice(0, at).replace(/[\s,/]+$/, '').length;
  return value.length - value.slice(at).replace(/^[\s,/]+(?=\d)/, '').length;
}

/** In a text that React replaces, it would jump to the end. */
function keepCursor(field: HTMLInputElement, { text, inputType }: InputEvent & { text: string }) {
  const { selectionStart: cursor } = field;
  // A field for an e-mail address does not tell it.
  if (cursor === null || cursor === text.length) return;
  queueMicrotask(() => {
    const { value } = field;
    // A full one may have passed on the focus, and must not take it back.
    if (value === text || field !== document.activeElement) return;
    const at = cursorIn(value, text, cursor, /Backward$/.test(inputType));
    if (at !== undefined) field.setSelectionRange(at, at);
  });
}

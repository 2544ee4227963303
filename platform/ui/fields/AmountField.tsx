import { type ComponentProps, type MouseEvent, useLayoutEffect, useRef, useState } from 'react';
import { inBrowser } from '@/device/system';
import { stripCurrency, typedAmount } from '@/platform/core/utils/amounts';
import { TextField } from './TextField';
import type { TextInputHandle } from './TextInput';

type Press = MouseEvent<HTMLInputElement>;

const DOUBLE_TAP_MS = 500;

interface Props extends ComponentProps<typeof TextField> {
  value: string;
  /** Gets the text as typed or pasted. Use `typedAmount` to read the amount from it. */
  onChangeText: (text: string) => void;
  /** Formats the typed amount for display, such as with commas. By default it is shown unchanged. */
  format?: (amount: string) => string;
  /** The amount is a suggestion by the app: it is selected, so that the first typed digit replaces it. */
  isProposed?: boolean;
}

/**
 * A field for an amount of money. `value` has no leading zeros, but the field shows typed ones until it loses the
 * focus: a player who deletes the 1 of 1000 may be about to type 2000.
 */
export function AmountField({ value, isProposed, onChangeText, onFocus, onBlur, format = String, ...field }: Props) {
  const [typedText, setTypedText] = useState('');
  // Show the text as typed, unless the amount has been changed elsewhere since.
  const shownText = typedAmount(typedText) === typedAmount(value) ? typedText : value;
  const input = useRef<TextInputHandle>(null);
  const focusedAt = useRef(0);
  const [changeCount, setChangeCount] = useState(0);
  // Also select a suggestion that arrives while the field has the focus, or returns because the input was rejected.
  // biome-ignore lint/correctness/useExhaustiveDependencies: rejected input changes only `changeCount`, not `shownText`
  useLayoutEffect(() => {
    if (isProposed) selectAll(input.current, shownText);
  }, [isProposed, shownText, changeCount]);
  return (
    <TextField
      {...field}
      ref={input}
      value={shownText}
      selectTextOnFocus={isProposed && shownText !== ''}
      onFocus={(event) => {
        focusedAt.current = Date.now();
        // iOS selects the text automatically only if the app sets the focus, not if a tap does.
        if (isProposed) selectAll(input.current, shownText);
        onFocus?.(event);
      }}
      {...(inBrowser && isProposed && { onMouseDown: (event: Press) => moveCursorToEnd(event, focusedAt.current) })}
      onChangeText={(text) => {
        setChangeCount(changeCount + 1);
        if (typedAmount(text) === undefined) return;
        setTypedText(format(stripCurrency(text)));
        onChangeText(text);
      }}
      onBlur={(event) => {
        setTypedText('');
        onBlur?.(event);
      }}
    />
  );
}

function selectAll(input: TextInputHandle | null, text: string) {
  if (!input?.isFocused()) return;
  if (!inBrowser) return input.setSelection(0, text.length);
  // React restores a rejected text only after the event.
  queueMicrotask(() => (input as unknown as HTMLInputElement).setSelectionRange(0, text.length));
}

/**
 * Lets a player who taps the selected suggestion edit it: the cursor moves to the end. Without this, browsers keep the
 * selection and open a menu. Does nothing if:
 * - no text is selected, as in Safari, which may report the tap after it has set the cursor
 * - it is the second tap of a double tap, which means to replace the whole text
 * - it is a right click, whose menu needs the selection
 */
function moveCursorToEnd({ button, currentTarget: field }: Press, focusedAt: number) {
  const { selectionStart, selectionEnd, value } = field;
  if (field !== document.activeElement || button !== 0 || selectionStart === selectionEnd) return;
  if (Date.now() - focusedAt > DOUBLE_TAP_MS) field.setSelectionRange(value.length, value.length);
}

/** Returns the text that was inserted into `before`, wherever the cursor was. */
export function insertedText(before: string, after: string): string | undefined {
  for (let at = before.length; at >= 0; at--) {
    const rest = before.slice(at);
    if (after.startsWith(before.slice(0, at)) && after.endsWith(rest))
      return after.slice(at, after.length - rest.length);
  }
  return undefined;
}

/**
 * Limits a text to the field's length. The native limit would also count the spaces in a pasted text. If the field is
 * full, another letter is ignored: cutting off the end would delete the last one.
 */
export const fitText = (text: string, length: number, previous: string): string =>
  previous.length === length && insertedText(previous, text) ? previous : text.slice(0, length);

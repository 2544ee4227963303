/** Returns the text whose insertion turned `before` into `after`, or undefined if something else was changed. */
export function insertedText(before: string, after: string): string | undefined {
  for (let position = before.length; position >= 0; position--) {
    const end = before.slice(position);
    if (after.startsWith(before.slice(0, position)) && after.endsWith(end))
      return after.slice(position, after.length - end.length);
  }
  return undefined;
}

/**
 * Limits the text of a field to a length. If the field is full, another letter is ignored, wherever it was typed. Use
 * this in place of `maxLength` where spaces are removed first: `maxLength` would count those in a pasted text.
 */
export const fitText = (text: string, length: number, previous: string): string =>
  previous.length === length && insertedText(previous, text) ? previous : text.slice(0, length);

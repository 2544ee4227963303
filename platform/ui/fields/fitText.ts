/** Returns what was inserted into `previous` to make it `text`, or undefined if something else was changed. */
export function insertedText(previous: string, text: string): string | undefined {
  for (let position = previous.length; position >= 0; position--) {
    const end = previous.slice(position);
    if (text.startsWith(previous.slice(0, position)) && text.endsWith(end))
      return text.slice(position, text.length - end.length);
  }
  return undefined;
}

/**
 * Limits the text of a field to a length. If the field is full, another letter is ignored, wherever it was typed. Use
 * this in place of `maxLength` where spaces are removed first: `maxLength` would count those in a pasted text.
 */
export const fitText = (text: string, length: number, previous: string): string =>
  previous.length === length && insertedText(previous, text) ? previous : text.slice(0, length);

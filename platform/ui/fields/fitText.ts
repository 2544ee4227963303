/** What has come into a text, wherever the cursor stood in it. */
export function addedTo(before: string, after: string): string | undefined {
  for (let at = before.length; at >= 0; at--) {
    const rest = before.slice(at);
    if (after.startsWith(before.slice(0, at)) && after.endsWith(rest))
      return after.slice(at, after.length - rest.length);
  }
  return undefined;
}

/**
 * What a field for so many letters takes of a text. The phone's own limit would count the blanks of a pasted one.
 * A letter too many changes nothing: if the end were cut off, the last one would go.
 */
export const fitText = (text: string, length: number, previous: string): string =>
  previous.length === length && addedTo(previous, text) ? previous : text.slice(0, length);

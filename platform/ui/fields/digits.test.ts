import { cursorAfterReformatting } from './digits';

test.each([
  // "|" marks the cursor: in the text as typed, and in the text as the field formats it.
  ['a digit', '41119| 1111 1', '4111 9|111 11'],
  ['a digit', '2,503|,000', '25,03,|000'],
  ['a letter that is refused', '98765x|43210', '98765|43210'],
  ['a digit that is refused before a space', 'ASHA1| RAO', 'ASHA| RAO'],
  ['a digit at the start', '2|000', '2,|000'],
  ['a digit of another script', '२|०००', '2,|000'],
  ['Backspace', '4111 2|11 1111', '4111 2|111 111'],
  ['Backspace', '4111 |211 1111', '4111| 2111 111'],
  ['Backspace', '1|/34', '1|3/4'],
  ['Backspace', '|,234', '|234'],
  ['Backspace', '12|345', '12|,345'],
  ['Delete', '4111|2111', '4111 |2111'],
])('after %s in "%s", the field shows "%s"', (key, typed, formatted) => {
  const typedText = typed.replace('|', '');
  const formattedText = formatted.replace('|', '');
  const cursor = cursorAfterReformatting(formattedText, typedText, typed.indexOf('|'), key === 'Backspace');
  expect(cursor).toBe(formatted.indexOf('|'));
});

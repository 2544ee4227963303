import { toAsciiDigits } from './asciiDigits';

test.each([
  ['Urdu', '۰۱۲۳۴۵۶۷۸۹'],
  ['Arabic', '٠١٢٣٤٥٦٧٨٩'],
  ['Hindi and Marathi', '०१२३४५६७८९'],
  ['Bangla', '০১২৩৪৫৬৭৮৯'],
  ['Punjabi', '੦੧੨੩੪੫੬੭੮੯'],
  ['Gujarati', '૦૧૨૩૪૫૬૭૮૯'],
  ['Odia', '୦୧୨୩୪୫୬୭୮୯'],
  ['Tamil', '௦௧௨௩௪௫௬௭௮௯'],
  ['Telugu', '౦౧౨౩౪౫౬౭౮౯'],
  ['Kannada', '೦೧೨೩೪೫೬೭೮೯'],
  ['Malayalam', '൦൧൨൩൪൫൬൭൮൯'],
])('converts the digits of %s', (_language, digits) => {
  expect(toAsciiDigits(`क ${digits}.`)).toBe('क 0123456789.');
});

import { withOurFigures } from './figures';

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
])('the figures of %s are read', (_language, figures) => {
  expect(withOurFigures(`क ${figures}.`)).toBe('क 0123456789.');
});

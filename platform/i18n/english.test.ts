/*
 * Guards the English table against lost sections, empty texts and altered markers by comparing it
 * with fixed counts.
 */
import { english } from './english';

const texts = Object.values(english).flatMap((section): string[] => Object.values(section));
/**
 * Splitting gives one part more than there are markers: '%s of %s' gives three parts, so two uses.
 */
const uses = (marker: string) => texts.reduce((count, text) => count + text.split(marker).length - 1, 0);

test('the reference table is whole, and callers find every marker that they fill', () => {
  expect(Object.keys(english)).toHaveLength(80);
  expect(texts).toHaveLength(1500);
  expect(texts.filter((text) => text === '')).toEqual([]);
  expect({
    values: uses('%s'),
    brand: uses('%brandName'),
    support: uses('%brandSupport'),
    coins: uses('#dc#'),
  }).toEqual({ values: 139, brand: 29, support: 4, coins: 7 });
});

import { JsUtils } from './JsUtils';

test('zipArray leaves out falsy items, except in column mode', () => {
  expect(JsUtils.zipArray([0, 1, 2, 3], 2)).toEqual([[1], [2, 3]]);
  expect(JsUtils.zipArray([0, 1, 2, 3, 4], 2, 'column')).toEqual([[0, 1], [2, 3], [4]]);
});

test('among items with the same key, groupArrayByUniqValue keeps the first and arrayToMapById the last', () => {
  const files = [
    { type: 2, name: 'a' },
    { type: 3, name: 'b' },
    { type: 2, name: 'c' },
  ];
  expect(JsUtils.groupArrayByUniqValue(files, 'type')).toEqual({ 2: files[0], 3: files[1] });
  expect(JsUtils.arrayToMapById(files, ({ type }) => type)).toEqual(
    new Map([
      [2, files[2]],
      [3, files[1]],
    ]),
  );
});

test('flattenObject turns nested records into paths and leaves out empty records', () => {
  const record = { a: 1, b: { c: 2, d: { e: null } }, f: [4, 5], g: {} };
  expect(JsUtils.flattenObject(record)).toEqual({ a: 1, 'b.c': 2, 'b.d.e': null, 'f.0': 4, 'f.1': 5 });
});

import { fromWire, toWire } from './closeCodes';

test.each([1020, 1030, 1060, 1090, 1000, 1006])('close code %i survives encoding and decoding', (code) => {
  const encoded = toWire(code);
  expect(encoded === 1000 || encoded === 1006 || encoded >= 3000).toBe(true);
  expect(fromWire(encoded)).toBe(code);
});

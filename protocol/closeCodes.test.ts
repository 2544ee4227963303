import { fromWire, toWire } from './closeCodes';

test.each([1020, 1030, 1060, 1090, 1000, 1006])('close code %i survives the wire', (code) => {
  const wired = toWire(code);
  expect(wired === 1000 || wired === 1006 || wired >= 3000).toBe(true);
  expect(fromWire(wired)).toBe(code);
});

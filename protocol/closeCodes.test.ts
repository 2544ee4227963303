import { decodeCloseCode, encodeCloseCode } from './closeCodes';

const STANDARD_CODES = [1000, 1006];
const OWN_CODES = [1020, 1030, 1060, 1090];

test.each([...OWN_CODES, ...STANDARD_CODES])('close code %i survives encoding and decoding', (code) => {
  const encoded = encodeCloseCode(code);
  // WebSocket libraries reject our own codes below 3000.
  expect(STANDARD_CODES.includes(encoded) || encoded >= 3000).toBe(true);
  expect(decodeCloseCode(encoded)).toBe(code);
});

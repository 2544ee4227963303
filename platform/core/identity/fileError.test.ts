import { fileError } from './fileError';

const MIB = 1024 * 1024;

test.each([
  ['a PDF of 10 MiB', 'application/pdf', 10 * MIB, undefined],
  ['a PDF of 10 MiB and one byte', 'application/pdf', 10 * MIB + 1, 'tooLarge'],
  ['a GIF', 'image/gif', 1, 'unsupported'],
  ['a HEIC photo', 'image/heic', 1, 'unsupported'],
  ['a Word file', 'application/msword', 1, 'unsupported'],
  ['an unknown type', '', 1, 'unsupported'],
  ['an image type in capitals', 'image/JPEG', 1, undefined],
])('whether a file can be sent: %s', (_what, type, size, reason) => {
  expect(fileError({ uri: 'file:///card', name: 'card', type, size })).toBe(reason);
});

import { fileFault } from './fileFault';

const MIB = 1024 * 1024;

test.each([
  ['a PDF of 10 MiB', 'application/pdf', 10 * MIB, undefined],
  ['one byte more', 'application/pdf', 10 * MIB + 1, 'tooLarge'],
  ['a moving picture', 'image/gif', 1, 'unsupported'],
  ['a picture of some phones', 'image/heic', 1, 'unsupported'],
  ['a Word file', 'application/msword', 1, 'unsupported'],
  ['what nobody can name', '', 1, 'unsupported'],
  ['a picture in capitals', 'image/JPEG', 1, undefined],
])('%s', (_what, type, size, reason) => {
  expect(fileFault({ uri: 'file:///card', name: 'card', type, size })).toBe(reason);
});

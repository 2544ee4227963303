import { fileRefusal } from './fileRefusal';

const MIB = 1024 * 1024;

test.each([
  ['a PDF of 10 MiB', 'application/pdf', 10 * MIB, undefined],
  ['one byte more', 'application/pdf', 10 * MIB + 1, 'File Size Exceeded'],
  ['a moving picture', 'image/gif', 1, 'Unsupported File Format'],
  ['a Word file', 'application/msword', 1, 'Unsupported File Format'],
  ['what nobody can name', '', 1, 'Unsupported File Format'],
  ['a picture in capitals', 'image/JPEG', 1, undefined],
])('%s', (_what, type, size, reason) => {
  expect(fileRefusal({ uri: 'file:///card', name: 'card', type, size })?.[1]).toBe(reason);
});

import { safeFileName, safePath } from './safePath';

test.each(['logs/12_a.txt', 'emoji/v2/a.json'])('%s is a valid path', (path) => {
  expect(safePath(path)).toBe(path);
});

test.each(['../a', 'a/../../b', '/etc/passwd', 'a//b', 'C:\\a', '.', '', 'a\u0000b'])('%j is rejected', (path) => {
  expect(() => safePath(path)).toThrow();
});

test.each([
  ['invoice.pdf', 'invoice.pdf'],
  ['../../a.pdf', 'a.pdf'],
  ['..', 'file'],
])('the name %s becomes %s', (name, plain) => {
  expect(safeFileName(name)).toBe(plain);
});

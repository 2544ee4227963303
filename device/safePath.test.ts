import { safeFileName, safePath } from './safePath';

test.each(['logs/12_a.txt', 'emoji/v2/a.json'])('%s is a path of the app', (path) => {
  expect(safePath(path)).toBe(path);
});

test.each(['../a', 'a/../../b', '/etc/passwd', 'a//b', 'C:\\a', '.', '', 'a\u0000b'])('%j is refused', (path) => {
  expect(() => safePath(path)).toThrow();
});

test.each([
  ['invoice.pdf', 'invoice.pdf'],
  ['../../a.pdf', 'a.pdf'],
  ['..', 'file'],
])('the name %s becomes %s', (name, plain) => {
  expect(safeFileName(name)).toBe(plain);
});

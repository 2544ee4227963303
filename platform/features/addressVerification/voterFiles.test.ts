import { fileProblem } from './voterFiles';

const MIB_10 = 10 * 1024 * 1024;

test.each([
  ['image/png', MIB_10, undefined],
  ['image/PNG', MIB_10 + 1, 'exceeds 10MB'],
  ['application/pdf', 7, undefined],
  ['image/heic', 7, 'Unsupported'],
  ['', 7, 'Unsupported'],
])('a file of the type "%s" with %i bytes', (type, size, problem) => {
  const text = fileProblem({ uri: 'file:///card', name: 'card', type, size })?.text;
  expect(text).toEqual(problem && expect.stringContaining(problem));
});

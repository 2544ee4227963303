import { fileProblem, isPicture } from './voterFiles';

const MIB_10 = 10 * 1024 * 1024;

test.each([
  ['card.png', 'image/png', MIB_10, undefined, true],
  ['card.png', 'image/png', MIB_10 + 1, 'exceeds 10MB', true],
  ['card.pdf', 'application/pdf', 7, undefined, false],
  ['CARD.JPG', '', 7, undefined, true],
  ['card', '', 7, 'Unsupported', true],
  ['card.heic', 'image/heic', 7, 'Unsupported', true],
])('%s of the kind "%s" with %i bytes', (name, mimeType, sizeBytes, problem, isShown) => {
  const file = { uri: 'file:///card', name, mimeType, sizeBytes };
  expect(fileProblem(file)?.text).toEqual(problem && expect.stringContaining(problem));
  expect(isPicture(file)).toBe(isShown);
});

import { courseOf } from './EmoAnimator';

test.each([50, 500, 900, 3000])('the course of an emoji of %d ms lies within its time', (shownMs) => {
  const moments = Object.keys(courseOf(shownMs, shownMs + 100)).filter((moment) => moment.endsWith('%'));
  for (const moment of moments) {
    expect(Number.parseFloat(moment)).toBeGreaterThanOrEqual(0);
    expect(Number.parseFloat(moment)).toBeLessThanOrEqual(100);
  }
});

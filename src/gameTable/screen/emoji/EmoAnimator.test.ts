import { emojiKeyframes } from './EmoAnimator';

test.each([50, 500, 900, 3000])('the animation of an emoji of %d ms stays within its duration', (shownMs) => {
  const moments = Object.keys(emojiKeyframes(shownMs, shownMs + 100)).filter((moment) => moment.endsWith('%'));
  for (const moment of moments) {
    expect(Number.parseFloat(moment)).toBeGreaterThanOrEqual(0);
    expect(Number.parseFloat(moment)).toBeLessThanOrEqual(100);
  }
});

import { emojiKeyframes } from './EmoAnimator';

const FADE_OUT_MS = 100;

// On phones, a keyframe outside this range throws an error, which would close the table during a match.
test.each([50, 500, 900, 3000])('no keyframe of an emoji that is shown for %d ms is outside 0% to 100%', (shownMs) => {
  const frames = emojiKeyframes(shownMs, shownMs + FADE_OUT_MS);
  const percentages = Object.keys(frames).filter((name) => name.endsWith('%'));
  for (const percentage of percentages) {
    expect(Number.parseFloat(percentage)).toBeGreaterThanOrEqual(0);
    expect(Number.parseFloat(percentage)).toBeLessThanOrEqual(100);
  }
});

import { act, render, screen } from '@testing-library/react-native';
import { UpDownCounter } from './UpDownCounter';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const NEVER = Number.POSITIVE_INFINITY;

/** `texts` has the text at the start and after each second. */
test.each([
  { count: 'down from 2', counterValue: 2, texts: ['2 s', '1 s', '0 s', '0 s', '0 s'], endsAfter: 3 },
  { count: 'down from 0', counterValue: 0, texts: ['0 s', '0 s'], endsAfter: 1 },
  { count: 'down from -1', counterValue: -1, texts: ['0 s', '0 s', '0 s'], endsAfter: NEVER },
  { count: 'up to 2', counterValue: 2, upCounter: true, texts: ['0 s', '1 s', '2 s', '3 s', '4 s'], endsAfter: 3 },
])('counting $count calls onTimerEnd once, after $endsAfter s', ({ counterValue, upCounter, texts, endsAfter }) => {
  const onTimerEnd = jest.fn();
  render(<UpDownCounter counterValue={counterValue} upCounter={upCounter} endText="s" onTimerEnd={onTimerEnd} />);
  const callsSoFar = texts.map((text, second) => {
    if (second > 0) act(() => jest.advanceTimersByTime(1_000));
    expect(screen.getByText(text)).toBeTruthy();
    return onTimerEnd.mock.calls.length;
  });
  expect(callsSoFar).toEqual(texts.map((_, second) => (second >= endsAfter ? 1 : 0)));
});

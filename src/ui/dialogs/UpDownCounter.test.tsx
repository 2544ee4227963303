import { act, render, screen } from '@testing-library/react-native';
import { UpDownCounter } from './UpDownCounter';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const NEVER = Number.POSITIVE_INFINITY;

/** `texts` has the text at the start and after each second. */
test.each([
  {
    name: 'counting down from 2 ends after 3 s',
    counterValue: 2,
    texts: ['2 s', '1 s', '0 s', '0 s', '0 s'],
    endsAfter: 3,
  },
  { name: 'counting down from 0 ends after 1 s', counterValue: 0, texts: ['0 s', '0 s'], endsAfter: 1 },
  { name: 'counting down from -1 never ends', counterValue: -1, texts: ['0 s', '0 s', '0 s'], endsAfter: NEVER },
  {
    name: 'counting up to 2 ends after 3 s, but continues',
    counterValue: 2,
    upCounter: true,
    texts: ['0 s', '1 s', '2 s', '3 s', '4 s'],
    endsAfter: 3,
  },
])('$name', ({ counterValue, upCounter, texts, endsAfter }) => {
  const onTimerEnd = jest.fn();
  render(<UpDownCounter counterValue={counterValue} upCounter={upCounter} endText="s" onTimerEnd={onTimerEnd} />);
  const callsSoFar = texts.map((text, second) => {
    if (second > 0) act(() => jest.advanceTimersByTime(1_000));
    expect(screen.getByText(text)).toBeTruthy();
    return onTimerEnd.mock.calls.length;
  });
  expect(callsSoFar).toEqual(texts.map((_, second) => (second >= endsAfter ? 1 : 0)));
});

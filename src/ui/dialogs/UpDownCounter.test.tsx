import { act, render, screen } from '@testing-library/react-native';
import { UpDownCounter } from './UpDownCounter';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { from: 2, up: false, shown: ['2 s', '1 s', '0 s', '0 s', '0 s'], endsAfter: 3 },
  { from: 0, up: false, shown: ['0 s', '0 s'], endsAfter: 1 },
  { from: -1, up: false, shown: ['0 s', '0 s', '0 s'], endsAfter: undefined },
  { from: 2, up: true, shown: ['0 s', '1 s', '2 s', '3 s', '4 s'], endsAfter: 3 },
])('a count of $from (up: $up) ends once, after $endsAfter s', ({ from, up, shown, endsAfter }) => {
  const onTimerEnd = jest.fn();
  render(<UpDownCounter counterValue={from} upCounter={up} endText="s" onTimerEnd={onTimerEnd} />);
  const calls = shown.map((text, second) => {
    if (second > 0) act(() => jest.advanceTimersByTime(1_000));
    expect(screen.getByText(text)).toBeTruthy();
    return onTimerEnd.mock.calls.length;
  });
  expect(calls).toEqual(shown.map((_, second) => (endsAfter !== undefined && second >= endsAfter ? 1 : 0)));
});

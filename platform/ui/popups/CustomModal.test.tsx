import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { CustomModal } from './CustomModal';

const modal = (isDisplay: boolean, onDone?: () => void) => (
  <CustomModal isDisplay={isDisplay} animationDuration={180} isAutoClose autoCloseTimeout={2_000} onDone={onDone}>
    <Text>Code applied</Text>
  </CustomModal>
);
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('asks to be closed once, after the given time, and disappears after its closing animation', () => {
  const done = jest.fn();
  render(modal(true, done));
  pass(2_179);
  expect(done).not.toHaveBeenCalled();
  pass(1);
  expect(done).toHaveBeenCalledTimes(1);

  screen.rerender(modal(false, done));
  pass(479);
  expect(screen.getByText('Code applied')).toBeTruthy();
  pass(1);
  expect(screen.queryByText('Code applied')).toBeNull();
});

test('does not ask to be closed if it was closed earlier', () => {
  const done = jest.fn();
  render(modal(true, done));
  pass(1_000);
  screen.rerender(modal(false, done));
  pass(5_000);
  expect(done).not.toHaveBeenCalled();
});

import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { CustomModal } from './CustomModal';

const SLIDE_MS = 180;
const AUTO_CLOSE_MS = 2_000;
/** The backdrop fades for 300 ms longer than the panel slides. */
const CLOSING_MS = SLIDE_MS + 300;

const modal = (isDisplay: boolean, onDone?: () => void) => (
  <CustomModal
    isDisplay={isDisplay}
    animationDuration={SLIDE_MS}
    isAutoClose
    autoCloseTimeout={AUTO_CLOSE_MS}
    onDone={onDone}
  >
    <Text>Code applied</Text>
  </CustomModal>
);
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('asks to be closed once, after the given time, and disappears after its closing animation', () => {
  const onDone = jest.fn();
  render(modal(true, onDone));
  pass(SLIDE_MS + AUTO_CLOSE_MS - 1);
  expect(onDone).not.toHaveBeenCalled();
  pass(1);
  expect(onDone).toHaveBeenCalledTimes(1);

  screen.rerender(modal(false, onDone));
  pass(CLOSING_MS - 1);
  expect(screen.getByText('Code applied')).toBeTruthy();
  pass(1);
  expect(screen.queryByText('Code applied')).toBeNull();
});

test('does not ask to be closed if it was closed earlier', () => {
  const onDone = jest.fn();
  render(modal(true, onDone));
  pass(1_000);
  screen.rerender(modal(false, onDone));
  pass(5_000);
  expect(onDone).not.toHaveBeenCalled();
});

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import axios from 'axios';
import { Sheet } from '@/platform';
import { RejoinGame } from './RejoinGame';

test('the countdown does not forfeit a match that the player has just returned to', async () => {
  const request = jest.spyOn(axios, 'request').mockResolvedValue({ data: {} });
  await Sheet.preload();
  jest.useFakeTimers();
  render(<RejoinGame data={{ battleurl: 'wss://sockets.test/table' }} onClose={() => {}} />);
  // The countdown is at 0, and ends a second later.
  for (let second = 0; second < 10; second += 1) act(() => jest.advanceTimersByTime(1_000));
  fireEvent.press(screen.getByText('Yes'));
  act(() => jest.advanceTimersByTime(1_000));
  expect(request).not.toHaveBeenCalled();
});

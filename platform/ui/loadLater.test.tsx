import { render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renewOldPage } from '@/device/renewOldPage';
import { keepUndisturbed } from '@/platform/core/dialogs/mayInterrupt';
import { loadLater } from './loadLater';

jest.mock('@/device/connectionBack', () => ({ onConnectionBack: () => () => {} }));
jest.mock('@/device/renewOldPage', () => ({ renewOldPage: jest.fn() }));

test('an old page makes way for a new one, but not while a payment runs', async () => {
  const Gone = loadLater(
    () => Promise.reject(new Error('404')),
    () => null,
  );
  render(<Gone />);
  await waitFor(() => expect(renewOldPage).toHaveBeenCalled());
  const [mayGo] = jest.mocked(renewOldPage).mock.lastCall ?? [];
  expect(mayGo?.()).toBe(true);
  keepUndisturbed('payment', true);
  expect(mayGo?.()).toBe(false);
});

test('what stands beside the first view, and was lost on the way, is asked for again by itself', async () => {
  jest.useFakeTimers();
  const load = jest.fn(async () => () => <Text>Here</Text>);
  load.mockRejectedValueOnce(new Error('cut'));
  const Beside = loadLater(load, () => null, { isBeside: true });
  render(<Beside />);
  await screen.findByText('Here', {}, { timeout: 5_000 });
  expect(load).toHaveBeenCalledTimes(2);
});

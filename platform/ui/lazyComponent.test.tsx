import { render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { reloadOutdatedPage } from '@/device/reloadOutdatedPage';
import { blockInterruptions } from '@/platform/core/dialogs/mayInterrupt';
import { lazyComponent } from './lazyComponent';

jest.mock('@/device/onReconnect', () => ({ onReconnect: () => () => {} }));
jest.mock('@/device/reloadOutdatedPage', () => ({ reloadOutdatedPage: jest.fn() }));

test('an outdated page is reloaded, but not during a payment', async () => {
  const Gone = lazyComponent(
    () => Promise.reject(new Error('404')),
    () => null,
  );
  render(<Gone />);
  await waitFor(() => expect(reloadOutdatedPage).toHaveBeenCalled());
  const [mayReload] = jest.mocked(reloadOutdatedPage).mock.lastCall ?? [];
  expect(mayReload?.()).toBe(true);
  blockInterruptions('payment', true);
  expect(mayReload?.()).toBe(false);
});

test('a component next to the first view is loaded again automatically after a failure', async () => {
  jest.useFakeTimers();
  const load = jest.fn(async () => () => <Text>Here</Text>);
  load.mockRejectedValueOnce(new Error('cut'));
  const Beside = lazyComponent(load, () => null, { isBeside: true });
  render(<Beside />);
  await screen.findByText('Here', {}, { timeout: 5_000 });
  expect(load).toHaveBeenCalledTimes(2);
});

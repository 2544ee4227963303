import { render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { reloadOutdatedPage } from '@/device/reloadOutdatedPage';
import { blockInterruptions } from '@/platform/core/dialogs/mayInterrupt';
import { lazyComponent } from './lazyComponent';

jest.mock('@/device/onReconnect', () => ({ onReconnect: () => () => {} }));
jest.mock('@/device/reloadOutdatedPage', () => ({ reloadOutdatedPage: jest.fn() }));

test('a page that can no longer load its code may be reloaded, but not during a payment', async () => {
  const MissingComponent = lazyComponent(
    () => Promise.reject(new Error('404')),
    () => null,
  );
  render(<MissingComponent />);
  await waitFor(() => expect(reloadOutdatedPage).toHaveBeenCalled());
  const [mayReload] = jest.mocked(reloadOutdatedPage).mock.lastCall ?? [];
  expect(mayReload?.()).toBe(true);
  blockInterruptions('payment', true);
  expect(mayReload?.()).toBe(false);
});

test('a deferred component is loaded again automatically after a failure', async () => {
  jest.useFakeTimers();
  const load = jest.fn(async () => () => <Text>Loaded</Text>);
  load.mockRejectedValueOnce(new Error('connection lost'));
  const DeferredComponent = lazyComponent(load, () => null, { isDeferred: true });
  render(<DeferredComponent />);
  await screen.findByText('Loaded', {}, { timeout: 5_000 });
  expect(load).toHaveBeenCalledTimes(2);
});

import { render, waitFor } from '@testing-library/react-native';
import { renewOldPage } from '@/device/renewOldPage';
import { keepUndisturbed } from '@/platform/core/dialogs/mayInterrupt';
import { loadLater } from './loadLater';

jest.mock('@/device/connectionBack', () => ({ onConnectionBack: jest.fn() }));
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

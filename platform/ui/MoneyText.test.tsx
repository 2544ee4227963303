import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { cashProfileFetched, moneyFailed } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { MoneyText } from './MoneyText';

test('shows no amount until the balance is known, and a retry button if it could not be loaded', async () => {
  const store = configureStore({
    reducer: platformReducers,
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  TorvexPlatform.setStoreInstance(store);
  render(
    <Provider store={store}>
      <MoneyText balance="totalBalance" />
    </Provider>,
  );
  expect(screen.queryByText(/₹/)).toBeNull();
  act(() => void store.dispatch(moneyFailed()));
  await userEvent.press(screen.getByText('Retry'));
  expect(screen.queryByText('Retry')).toBeNull();
  act(() => void store.dispatch(cashProfileFetched({ totalBalance: 1_500 })));
  expect(screen.getByText('₹1,500')).toBeVisible();
});

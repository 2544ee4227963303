import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';
import { FreeAppWallet } from './FreeAppWallet';

test('the texts about rewards are replaced when the settings arrive, unless they are empty there', () => {
  render(
    <Provider store={store}>
      <FreeAppWallet />
    </Provider>,
  );
  expect(screen.getByText('Claim Rewards')).toBeOnTheScreen();
  const wallet = { pageHeader: 'Get ₹50', balanceType: '' };
  act(() => gameLobbyVariables.AppConfig.set({ freeAppData: { wallet } }));
  expect(screen.getByText('Get ₹50')).toBeOnTheScreen();
  expect(screen.getByText('Rewards')).toBeOnTheScreen();
});

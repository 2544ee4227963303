import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { setWithdrawal } from '../withdrawalInProgress';
import { WithdrawalConfirmation } from './WithdrawalConfirmation';
import { WithdrawalConfirmationGST } from './WithdrawalConfirmationGST';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: require('react').useEffect,
}));

const store = configureStore({
  reducer: platformReducers,
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
TorvexPlatform.setStoreInstance(store);

const offer = { withdrawRequestId: 'q1', offerType: 1, withdrawalAmount: 400, gsAmount: 100, requestedAmount: 500 };

test.each([
  ['with TDS', WithdrawalConfirmationGST, {}, { id: 7, amount: 350, totalWithdrawalAmount: 500 }],
  [
    'through an offer',
    WithdrawalConfirmationGST,
    { offer },
    { id: 'q1', amount: 400, totalWithdrawalAmount: 500, offerType: 1 },
  ],
  ['from the classic wallet', WithdrawalConfirmation, {}, { id: 7, amount: 350 }],
])('the request for a withdrawal %s says what reaches the bank', async (_, Confirmation, choice, figures) => {
  const requests: object[] = [];
  http.defaults.adapter = async (config) => {
    if (config.url?.endsWith('v2/withdrawal')) requests.push(JSON.parse(config.data));
    const data = { status: { success: true }, data: { id: 7, w_amnt_rqst: 500, tds_final: 150, w_amnt_crdt: 350 } };
    return { status: 200, data, config, headers: {}, statusText: '' };
  };
  const entry = { accountNumber: '50100012347890', ifsc: 'SBIN0001234', name: 'ASHA RAO', status: 4 };
  const destination = { method: 'bank', entry } as const;
  setWithdrawal({ state: 'choosing', chosen: { destination, amount: '500', ...choice } });
  const navigation = { goBack() {} } as never;
  await render(
    <Provider store={store}>
      <Confirmation navigation={navigation} route={{} as never} />
    </Provider>,
  );
  await fireEvent.press(await screen.findByText('Confirm & Proceed'));
  await waitFor(() => expect(requests).toHaveLength(1));
  const account = { paymentMode: 1, fullName: 'ASHA RAO', accountNumber: '50100012347890', ifsc: 'SBIN0001234' };
  expect(requests).toEqual([{ ...figures, ...account, isAccountVerificationCompForKycMandatory: true }]);
});

/*
 * Renders both confirmation screens against a fake server, and checks what they send and what they
 * announce. `open` prepares the withdrawal in progress, renders a screen and waits until it can be
 * confirmed. The store, the adapter and the withdrawal are shared by the whole module, so `open`
 * sets the last two anew on each call.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { setWithdrawal } from '../withdrawalInProgress';
import { OFFER_TYPE } from '../withdrawalRecords';
import { WithdrawalConfirmation } from './WithdrawalConfirmation';
import { WithdrawalConfirmationGST } from './WithdrawalConfirmationGST';

// The screens are rendered without a navigator, so there is no focus to wait for.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: require('react').useEffect,
}));

const store = configureStore({
  reducer: platformReducers,
  // Redux Toolkit's check for values that cannot be serialized is turned off, so it does not warn
  // about such values in the platform's state or actions.
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
// Registers the same store that the `Provider` receives, so that code reading it through
// `TorvexPlatform` and components using hooks see one state.
TorvexPlatform.setStoreInstance(store);

const BANK_PAYMENT_MODE = 1;

/**
 * The player withdraws ₹500. With TDS, ₹350 of it reach the bank. With the offer "Saver", ₹400 do, and ₹100 go to the
 * game balance (`gsAmount`).
 */
const taxBreakdown = { id: 7, w_amnt_rqst: 500, tds_final: 150, w_amnt_crdt: 350 };
/**
 * `requestedAmount` equals the chosen amount of ₹500, so the expected total is the same whichever
 * of the two the screen uses.
 */
const offer = {
  withdrawRequestId: 'offer-1',
  offerType: OFFER_TYPE.SAVER,
  withdrawalAmount: 400,
  gsAmount: 100,
  requestedAmount: 500,
};

/**
 * Spread into the chosen account and also into the expected request, so the test shows that both
 * values arrive unchanged.
 */
const account = { accountNumber: '50100012347890', ifsc: 'SBIN0001234' };

type Confirmation = typeof WithdrawalConfirmation | typeof WithdrawalConfirmationGST;
/** Opens a confirmation, and returns the list of the withdrawals that it requests. */
async function open(Confirmation: Confirmation, tax = taxBreakdown, choice = {}) {
  // The caller receives this very array. It is still empty then, and the adapter adds to it when
  // the button is pressed.
  const requests: object[] = [];
  // Replaces the network for each request of `http`. Every call succeeds and gets the tax data,
  // but only those whose address ends in `v2/withdrawal` are recorded. Their body is already JSON
  // text at this point, so it is parsed again.
  http.defaults.adapter = async (config) => {
    if (config.url?.endsWith('v2/withdrawal')) requests.push(JSON.parse(config.data));
    const data = { status: { success: true }, data: tax };
    return { status: 200, data, config, headers: {}, statusText: '' };
  };
  const entry = { ...account, name: 'ASHA RAO', status: KYC_STATUS_CODE.COMPLETED };
  const destination = { method: 'bank', entry } as const;
  // Must happen before rendering, because the screens read the chosen withdrawal on their first
  // render. `choice` comes last and can add an offer.
  setWithdrawal({ state: 'choosing', chosen: { destination, amount: '500', ...choice } });
  const navigation = { goBack() {} } as never;
  await render(
    <Provider store={store}>
      <Confirmation navigation={navigation} route={{} as never} />
    </Provider>,
  );
  // The button is missing until the tax calculation has arrived, so finding it means that the
  // screen is ready.
  await screen.findByText('Confirm & Proceed');
  return requests;
}

// `toEqual` also fails on additional fields. The screens pass `tdsDeducted` to
// `confirmWithdrawal`, and these rows require that it does not become part of the request. The
// classic wallet must not send a total either.
test.each([
  ['with TDS', WithdrawalConfirmationGST, {}, { id: 7, amount: 350, totalWithdrawalAmount: 500 }],
  [
    'through an offer',
    WithdrawalConfirmationGST,
    { offer },
    { id: 'offer-1', amount: 400, totalWithdrawalAmount: 500, offerType: OFFER_TYPE.SAVER },
  ],
  ['from the classic wallet', WithdrawalConfirmation, {}, { id: 7, amount: 350 }],
])(
  'the request for a withdrawal %s contains the amount that reaches the bank',
  async (_, Confirmation, choice, expectedAmounts) => {
    const requests = await open(Confirmation, taxBreakdown, choice);
    await fireEvent.press(screen.getByText('Confirm & Proceed'));
    // The press only starts the request, so the test has to wait until the adapter has recorded
    // it.
    await waitFor(() => expect(requests).toHaveLength(1));
    expect(requests).toEqual([
      {
        ...expectedAmounts,
        ...account,
        fullName: 'ASHA RAO',
        paymentMode: BANK_PAYMENT_MODE,
        isAccountVerificationCompForKycMandatory: true,
      },
    ]);
  },
);

test.each([
  ['GST', WithdrawalConfirmationGST],
  ['classic', WithdrawalConfirmation],
])('with the %s wallet, a deduction of TDS is announced only if there is one', async (_, Confirmation) => {
  const note = /TDS amount will be deducted/;
  await open(Confirmation);
  expect(screen.queryByText(note)).toBeTruthy();
  // Without unmounting, the first rendering with its note would still be there when the second one
  // is queried.
  await screen.unmount();
  // Only the TDS changes, from 150 to 0, so the note can depend on nothing else in the data.
  await open(Confirmation, { ...taxBreakdown, tds_final: 0 });
  expect(screen.queryByText(note)).toBeNull();
});

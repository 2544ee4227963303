import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { WALLET_TYPE } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { LowBalanceDialog } from './LowBalance';

const mockNow = { isGst: true, depositBalance: 0 };
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  getWalletSwitchEnable: () => mockNow.isGst,
  refreshMoney: async () => {},
  useMoney: () => ({
    state: 'known',
    depositBalance: mockNow.depositBalance,
    withdrawableBalance: 0,
    bonusBalance: 0,
    instantCash: 0,
  }),
}));

const { BONUS, DISCOUNT_CREDIT } = WALLET_TYPE;

test.each<[string, boolean, number, 'nothing' | undefined, boolean]>([
  ['has closed', true, BONUS, undefined, true],
  ['has become affordable', true, BONUS, 'nothing', true],
  ['has closed, with the classic wallet', false, BONUS, undefined, true],
  ['has closed, with credits paying a share', false, DISCOUNT_CREDIT, undefined, true],
  ['has become affordable, with the classic wallet', false, BONUS, 'nothing', false],
])('the low-balance dialog reacts to a battle that %s', async (_, isGst, walletType, missingLater, isClosed) => {
  jest.useFakeTimers();
  Object.assign(mockNow, { isGst, depositBalance: 0 });
  let missing: number | 'nothing' | undefined = 50;
  const entry = { entryValue: 50, bonusAllowed: 0, walletApplied: 0, walletType, addCashRequired: 50 };
  const reported = { src: '', from_screen: '' };
  const onClose = jest.fn();
  await render(
    <Provider store={store}>
      <LowBalanceDialog
        data={{ ...entry, ...reported, missing: () => missing, onAddCashReturn() {} }}
        onClose={onClose}
      />
    </Provider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(3_000));
  expect(screen.getByText(/^Add ₹50/)).toBeOnTheScreen();
  expect(onClose).not.toHaveBeenCalled();

  missing = missingLater;
  mockNow.depositBalance = missingLater ? 50 : 0;
  await act(() => jest.advanceTimersByTimeAsync(3_000));
  expect(onClose).toHaveBeenCalledTimes(isClosed ? 1 : 0);
  expect(screen.queryByText('Play Now') !== null).toBe(!isClosed);
});

test.each([
  [true, 'Add ₹0'],
  [false, 'Add ₹0.00 & Play'],
])(
  'if the server does not return the missing amount, the dialog still leads to add cash (GST: %s)',
  async (isGst, add) => {
    jest.useFakeTimers();
    Object.assign(mockNow, { isGst, depositBalance: 0 });
    const entry = {
      entryValue: 50,
      bonusAllowed: 0,
      walletApplied: 5,
      walletType: DISCOUNT_CREDIT,
      addCashRequired: 0,
    };
    const onClose = jest.fn();
    const data = { ...entry, src: '', from_screen: '', missing: () => 0, onAddCashReturn() {} };
    await render(
      <Provider store={store}>
        <LowBalanceDialog data={data} onClose={onClose} />
      </Provider>,
    );
    await act(() => jest.advanceTimersByTimeAsync(3_000));
    expect(onClose).not.toHaveBeenCalled();
    expect(screen.getByText(add)).toBeOnTheScreen();
  },
);

import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { WALLET_TYPE } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { LowBalanceDialog } from './LowBalance';

const mockWallet = { hasGstWallet: true, depositBalance: 0 };
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  getWalletSwitchEnable: () => mockWallet.hasGstWallet,
  refreshMoney: async () => {},
  useMoney: () => ({
    state: 'known',
    depositBalance: mockWallet.depositBalance,
    withdrawableBalance: 0,
    bonusBalance: 0,
    instantCash: 0,
  }),
}));

const { BONUS, DISCOUNT_CREDIT } = WALLET_TYPE;

/** Longer than the dialog waits before it closes automatically. */
const WAIT_MS = 3_000;

interface BattleChange {
  wallet: 'GST' | 'classic';
  /** What can pay part of the entry fee. */
  walletType: number;
  becomes: 'affordable' | 'closed';
  reaction: 'closes' | 'offers to play';
}

test.each<BattleChange>([
  { wallet: 'GST', walletType: BONUS, becomes: 'closed', reaction: 'closes' },
  // This dialog has no button to play, unlike that of the classic wallet.
  { wallet: 'GST', walletType: BONUS, becomes: 'affordable', reaction: 'closes' },
  { wallet: 'classic', walletType: BONUS, becomes: 'closed', reaction: 'closes' },
  // With discount credits, the missing amount comes from the server instead of the app.
  { wallet: 'classic', walletType: DISCOUNT_CREDIT, becomes: 'closed', reaction: 'closes' },
  { wallet: 'classic', walletType: BONUS, becomes: 'affordable', reaction: 'offers to play' },
])('the low-balance dialog of the $wallet wallet $reaction when the battle becomes $becomes', async (change) => {
  const { wallet, walletType, becomes, reaction } = change;
  const closesDialog = reaction === 'closes';
  jest.useFakeTimers();
  Object.assign(mockWallet, { hasGstWallet: wallet === 'GST', depositBalance: 0 });
  let amountToAdd: number | 'affordable' | 'closed' = 50;
  const entry = { entryValue: 50, bonusAllowed: 0, walletApplied: 0, walletType, addCashRequired: 50 };
  const analytics = { src: '', from_screen: '' };
  const onClose = jest.fn();
  await render(
    <Provider store={store}>
      <LowBalanceDialog
        data={{ ...entry, ...analytics, amountToAddNow: () => amountToAdd, onAddCashReturn() {} }}
        onClose={onClose}
      />
    </Provider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(WAIT_MS));
  expect(screen.getByText(/^Add ₹50/)).toBeOnTheScreen();
  expect(onClose).not.toHaveBeenCalled();

  amountToAdd = becomes;
  mockWallet.depositBalance = becomes === 'affordable' ? 50 : 0;
  await act(() => jest.advanceTimersByTimeAsync(WAIT_MS));
  expect(onClose).toHaveBeenCalledTimes(closesDialog ? 1 : 0);
  expect(screen.queryByText('Play Now') !== null).toBe(!closesDialog);
});

test.each([
  [true, 'Add ₹0'],
  [false, 'Add ₹0.00 & Play'],
])(
  'if the server does not return the missing amount, the dialog still offers to add cash (GST wallet: %s)',
  async (hasGstWallet, buttonText) => {
    jest.useFakeTimers();
    Object.assign(mockWallet, { hasGstWallet, depositBalance: 0 });
    const entry = {
      entryValue: 50,
      bonusAllowed: 0,
      walletApplied: 5,
      walletType: DISCOUNT_CREDIT,
      addCashRequired: 0,
    };
    const onClose = jest.fn();
    const data = { ...entry, src: '', from_screen: '', amountToAddNow: () => 0, onAddCashReturn() {} };
    await render(
      <Provider store={store}>
        <LowBalanceDialog data={data} onClose={onClose} />
      </Provider>,
    );
    await act(() => jest.advanceTimersByTimeAsync(WAIT_MS));
    expect(onClose).not.toHaveBeenCalled();
    expect(screen.getByText(buttonText)).toBeOnTheScreen();
  },
);

test.each([
  [0, 0],
  [11, 1],
])(
  'if credits pay ₹%s of a fee that the player cannot pay, they are mentioned %s times',
  async (walletApplied, times) => {
    jest.useFakeTimers();
    Object.assign(mockWallet, { hasGstWallet: true });
    const entry = {
      entryValue: 50,
      bonusAllowed: 0,
      walletApplied,
      walletType: DISCOUNT_CREDIT,
      addCashRequired: 25,
    };
    const data = { ...entry, src: '', from_screen: '', amountToAddNow: () => 25, onAddCashReturn() {} };
    await render(
      <Provider store={store}>
        <LowBalanceDialog data={data} onClose={() => {}} />
      </Provider>,
    );
    expect(screen.queryAllByText(/Credits pay only a part of this fee/)).toHaveLength(times);
  },
);

import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { MIN_DEPOSIT } from './depositLimits';
import { kycLimits } from './depositRefusal';
import { offerFor, offerRecord } from './offers';
import { methodReference } from './paymentMethods';

/** Returns the settings of the add-cash screen for this player: limits, the current offer and saved payment methods. */
export function addCashConfigOf(world: World, userId: number) {
  const { orders, savedMethods } = world;
  const account = world.accounts.find(userId) as Account;
  const paidOrders = orders.paidBy(userId).orders;
  const [lastOrder] = paidOrders;
  const { kycRequired, perTxnLimit, total, max } = kycLimits(world, userId);
  const { isBlocked, showKyc, showPaymentProof } = blockFlags(account, 'deposit');
  const cards = savedMethods.cardsOf(userId);
  const paytmWallet = savedMethods.walletOf(userId);
  const linkedWallets = paytmWallet?.linked ? [paytmWallet] : [];
  // Cards and the Paytm wallet can be removed, so those in old orders don't count.
  const reusableMethods = [
    ...cards.map(({ cardFingerprint }) => ({ paymentType: 'CARD' as const, instrument: cardFingerprint })),
    ...linkedWallets.map(() => ({ paymentType: 'PAYTM' as const, instrument: 'PAYTM' })),
    ...paidOrders
      .map(({ method }) => method)
      .filter(({ paymentType, shouldSave }) => shouldSave && paymentType !== 'CARD' && paymentType !== 'PAYTM'),
  ].map((method) => methodReference({ name: '', shouldSave: true, ...method }));
  return {
    isFirstTimeUser: !lastOrder,
    issueBonusForTokenizedCards: false,
    minAddCash: rupees(MIN_DEPOSIT),
    // The minimum for a player who lacks money for a game.
    minAddCashDelta: rupees(MIN_DEPOSIT),
    offer: offerRecord(offerFor(!account.walletSwitch)),
    savedMethods: {
      customer_id: String(userId),
      cards,
      wallets: { list: linkedWallets },
    },
    lastUsed: lastOrder && { ...methodReference(lastOrder.method), lastAmt: rupees(lastOrder.pack.gross) },
    paymentMethods: [
      ...new Map(reusableMethods.map((method) => [method.paymentType + method.paymentInstrument, method])).values(),
    ],
    kyc: { kycRequired, perTxnLimit: rupees(perTxnLimit), total: rupees(total), max: rupees(max) },
    // The app reads the first two when the player enters an amount, and the others when they pay.
    isBlocked,
    showKyc,
    isAddCashBlocked: isBlocked,
    showAddCashKyc: showKyc,
    showPaymentProof,
  };
}

import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { MIN_DEPOSIT } from './depositLimits';
import { kycLimits } from './depositRefusal';
import { offerFor, offerRecord } from './offers';
import { methodReference } from './paymentMethods';

/** Returns what the add-cash screen may offer this player. */
export function addCashConfigOf(world: World, userId: number) {
  const { orders, savedMethods } = world;
  const account = world.accounts.find(userId) as Account;
  const paid = orders.paidBy(userId).orders;
  const [last] = paid;
  const { kycRequired, perTxnLimit, total, max } = kycLimits(world, userId);
  const { isBlocked, showKyc, showPaymentProof } = blockFlags(account, 'deposit');
  const cards = savedMethods.cardsOf(userId);
  const wallet = savedMethods.walletOf(userId);
  const saved = [
    ...cards.map(({ cardFingerprint }) => ({ paymentType: 'CARD' as const, instrument: cardFingerprint })),
    ...(wallet?.linked ? [{ paymentType: 'PAYTM' as const, instrument: 'PAYTM' }] : []),
    ...paid
      .map(({ method }) => method)
      .filter(({ paymentType, isKept }) => isKept && paymentType !== 'CARD' && paymentType !== 'PAYTM'),
  ].map((method) => methodReference({ name: '', isKept: true, ...method }));
  return {
    isFirstTimeUser: !last,
    issueBonusForTokenizedCards: false,
    minAddCash: rupees(MIN_DEPOSIT),
    minAddCashDelta: rupees(MIN_DEPOSIT),
    offer: offerRecord(offerFor(!account.walletSwitch)),
    savedMethods: {
      customer_id: String(userId),
      cards,
      wallets: { list: wallet?.linked ? [wallet] : [] },
    },
    lastUsed: last && { ...methodReference(last.method), lastAmt: rupees(last.pack.gross) },
    paymentMethods: [
      ...new Map(saved.map((method) => [method.paymentType + method.paymentInstrument, method])).values(),
    ],
    kyc: { kycRequired, perTxnLimit: rupees(perTxnLimit), total: rupees(total), max: rupees(max) },
    isBlocked,
    showKyc,
    isAddCashBlocked: isBlocked,
    showAddCashKyc: showKyc,
    showPaymentProof,
  };
}

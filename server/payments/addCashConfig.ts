import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { GST_PERCENT } from '../ledger/gst';
import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { kycLimits } from './depositRefusal';
import { LEAST_DEPOSIT, MOST_DEPOSIT } from './packs';
import { methodReference } from './paymentMethods';

/** The tax comes back as credits: so many percent of what is paid. */
const CREDIT_PERCENT = (100 * GST_PERCENT) / (100 + GST_PERCENT);

export const OFFER = {
  offerId: 'GST_BACK',
  offerText: 'Get your GST back as Discount Credits',
  offerType: 'GST',
  addCashOfferBreakupList: [
    {
      minAddCash: rupees(LEAST_DEPOSIT),
      maxAddCash: rupees(MOST_DEPOSIT),
      bnsprcnt: 0,
      maxbns: 0,
      icprcnt: 0,
      maxic: 0,
      dcsprcnt: CREDIT_PERCENT,
      maxdcs: (rupees(MOST_DEPOSIT) * CREDIT_PERCENT) / 100,
      ofs: 0,
      ticketType: '',
      ticketAmount: 0,
    },
  ],
};

export const OFFER_TABLE = {
  header: ['add_cash', 'vod'],
  numOfRows: 3,
  content: {
    add_cash: [{ range: [25, 499] }, { range: [500, 4_999] }, { range: [5_000, 50_000] }],
    vod: [{ text: '100% of the GST' }, { text: '100% of the GST' }, { text: '100% of the GST' }],
  },
  tnc: [
    'Discount Credits are added together with your cash.',
    'They lower the entry fee of battles and tournaments that accept them.',
    'They cannot be withdrawn.',
  ],
  img: '',
};

/** What add cash may offer this player. */
export function addCashConfigOf(world: World, userId: number) {
  const { orders, savedMethods } = world;
  const account = world.accounts.find(userId) as Account;
  const paid = orders.paidBy(userId).orders;
  const [last] = paid;
  const { kycRequired, perTxnLimit, total, max } = kycLimits(world, userId);
  const { isBlocked, showKyc, showPaymentProof } = blockFlags(account, 'deposit');
  const cards = savedMethods.cardsOf(userId);
  const wallet = savedMethods.walletOf(userId);
  const kept = [
    ...cards.map(({ cardFingerprint }) => ({ paymentType: 'CARD' as const, instrument: cardFingerprint })),
    ...(wallet?.linked ? [{ paymentType: 'PAYTM' as const, instrument: 'PAYTM' }] : []),
    ...paid
      .map(({ method }) => method)
      .filter(({ paymentType, isKept }) => isKept && paymentType !== 'CARD' && paymentType !== 'PAYTM'),
  ].map((method) => methodReference({ name: '', isKept: true, ...method }));
  return {
    isFirstTimeUser: !last,
    issueBonusForTokenizedCards: false,
    minAddCash: rupees(LEAST_DEPOSIT),
    minAddCashDelta: rupees(LEAST_DEPOSIT),
    offer: OFFER,
    savedMethods: {
      customer_id: String(userId),
      cards,
      wallets: { list: wallet?.linked ? [wallet] : [] },
    },
    lastUsed: last && { ...methodReference(last.method), lastAmt: rupees(last.pack.gross) },
    paymentMethods: [
      ...new Map(kept.map((method) => [method.paymentType + method.paymentInstrument, method])).values(),
    ],
    kyc: { kycRequired, perTxnLimit: rupees(perTxnLimit), total: rupees(total), max: rupees(max) },
    isBlocked,
    showKyc,
    isAddCashBlocked: isBlocked,
    showAddCashKyc: showKyc,
    showPaymentProof,
  };
}

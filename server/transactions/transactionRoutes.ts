import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { type LedgerEntry, type Purse, rupees } from '../ledger/ledger';
import { WITHDRAWAL, WITHDRAWAL_RETURNED } from '../ledger/reasons';
import { toldWithdrawal } from '../withdrawals/withdrawalReplies';

const MOST_AT_ONCE = 50;
const WITHDRAWAL_TYPE = 7;
const PAGE_SIZE = 10;
const REWARD_PURSES: Purse[] = ['bonus', 'instantCash', 'discountCredit'];

function page<T>(list: T[], start: unknown, count: unknown): T[] {
  const from = Math.max(0, Number(start) || 0);
  return list.slice(from, from + Math.min(Number(count) || 10, MOST_AT_ONCE));
}

const told = ({ id, paise, reason, at }: LedgerEntry) => ({
  tx: id,
  dsc: reason,
  dtEp: at,
  amt: rupees(Math.abs(paise)),
  cdt: paise > 0,
});

function categoryOf({ purse, reason }: LedgerEntry) {
  if (reason === WITHDRAWAL || reason === WITHDRAWAL_RETURNED) return 'WITHDRAWAL';
  return REWARD_PURSES.includes(purse) ? 'REWARDS' : 'OTHERS';
}

const toldInCategory = (entry: LedgerEntry) => ({
  txnId: entry.id,
  txnHeader: entry.reason,
  txnTime: entry.at,
  txnType: entry.paise > 0 ? 'Credit' : 'Debit',
  txnAmount: rupees(Math.abs(entry.paise)),
  txnCategory: categoryOf(entry),
  detailsObj: categoryOf(entry) === 'WITHDRAWAL' ? { 'Withdrawal Id': Number(entry.reference) } : {},
  amountBreakup: { data: entry.purse === 'discountCredit' ? [{ type: 'discountCredits' }] : [] },
});

/** The user's history, newest first: it is the ledger itself, and the withdrawals as they stand. */
export const transactionRoutes: Feature = (world, app) => {
  app.get('/bfm/api/getTxns', requireSession(world), ({ query }, response) => {
    const { userId } = response.locals;
    const entries = page(world.ledger.history(userId), query.strt, query.cnt);
    succeed(
      response,
      entries.map((entry) => {
        const withdrawal =
          entry.reason === WITHDRAWAL ? world.withdrawals.find(userId, Number(entry.reference)) : undefined;
        if (!withdrawal) return told(entry);
        return { ...told(entry), tp: WITHDRAWAL_TYPE, withdrawalDetail: toldWithdrawal(world, withdrawal) };
      }),
    );
  });

  app.get('/api/all-txns/v1/fetch', requireSession(world), ({ query }, response) => {
    const { category } = query;
    const entries = world.ledger
      .history(response.locals.userId)
      .filter((entry) => category === 'ALL' || categoryOf(entry) === category);
    const shown = page(entries, Number(query.page) * PAGE_SIZE, PAGE_SIZE);
    succeed(response, { transactionList: shown.map(toldInCategory), toShowOldTxns: false });
  });

  app.get('/bfm/api/v2/withdrawal', requireSession(world), ({ query }, response) => {
    const list = page(world.withdrawals.of(response.locals.userId), query.strt, query.limit);
    succeed(response, { result: list.map((withdrawal) => toldWithdrawal(world, withdrawal)) });
  });
};

import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { type LedgerEntry, rupees } from '../ledger/ledger';
import { WITHDRAWAL } from '../ledger/reasons';
import { toldWithdrawal } from '../withdrawals/withdrawalReplies';

const MOST_AT_ONCE = 50;
const WITHDRAWAL_TYPE = 7;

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

  app.get('/bfm/api/v2/withdrawal', requireSession(world), ({ query }, response) => {
    const list = page(world.withdrawals.of(response.locals.userId), query.strt, query.limit);
    succeed(response, { result: list.map((withdrawal) => toldWithdrawal(world, withdrawal)) });
  });
};

import type { Feature } from '../features';
import { requireSession, succeed } from '../http/envelope';
import { type LedgerEntry, rupees } from '../ledger/ledger';
import { WITHDRAWAL } from '../ledger/reasons';

const MOST_AT_ONCE = 50;

function page<T>(list: T[], start: unknown, count: unknown): T[] {
  const from = Math.max(0, Number(start) || 0);
  return list.slice(from, from + Math.min(Number(count) || 10, MOST_AT_ONCE));
}

const told = ({ paise, reason, at }: LedgerEntry) => ({ amount: rupees(paise), title: reason, date: at });

/** The user's history, newest first: it is the ledger itself. */
export const transactionRoutes: Feature = (world, app) => {
  app.get('/bfm/api/getTxns', requireSession(world), ({ query }, response) => {
    const entries = world.ledger.history(response.locals.userId);
    succeed(
      response,
      page(entries, query.strt, query.cnt).map((entry) => ({ tx: entry.id, ...told(entry) })),
    );
  });

  app.get('/bfm/api/v2/withdrawal', requireSession(world), ({ query }, response) => {
    const entries = world.ledger.history(response.locals.userId).filter(({ reason }) => reason === WITHDRAWAL);
    const result = page(entries, query.strt, query.limit).map((entry) => ({ transactionId: entry.id, ...told(entry) }));
    succeed(response, { result });
  });
};

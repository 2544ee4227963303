import type { Feature } from '../Feature';
import { type BalanceType, inPaise, type NewEntry } from '../ledger/ledger';
import {
  BATTLE_ENTRY,
  BATTLE_REFUND,
  BATTLE_WON,
  BONUS_EXPIRED,
  MISSION_REWARD,
  REINVESTED,
  TOURNAMENT_ENTRY,
  TOURNAMENT_WON,
} from '../ledger/reasons';
import { packFor } from '../payments/packs';
import type { PaymentMethod } from '../payments/paymentMethods';
import { STATUS } from '../withdrawals/withdrawals';

const DAY_MS = 86_400_000;
/** From the request of the withdrawal to its payout. */
const PAYOUT_MS = 12_000;
const METHOD: PaymentMethod = {
  paymentType: 'COLLECT',
  instrument: 'player@ybl',
  name: 'player@ybl',
  shouldSave: false,
};

/** Each is one posting, in rupees. "CG_" marks the prize of a battle that was moved back into play. */
const POSTINGS: [daysAgo: number, reason: string, reference: string, parts: Partial<Record<BalanceType, number>>][] = [
  [82, MISSION_REWARD, 'mission 2', { bonus: 17 }],
  [80, BATTLE_ENTRY, '600001', { bonus: -2, deposit: -18 }],
  [80, BATTLE_WON, '600001', { winnings: 36 }],
  [74, BATTLE_ENTRY, '600002', { deposit: -50 }],
  [74, BATTLE_REFUND, '600002', { deposit: 50 }],
  [62, TOURNAMENT_ENTRY, 'tournament 2000000001', { deposit: -30 }],
  [61, TOURNAMENT_WON, 'tournament 2000000001', { winnings: 2_500 }],
  [40, MISSION_REWARD, 'mission 1', { discountCredit: 20 }],
  [33, BATTLE_ENTRY, '600003', { discountCredit: -5, deposit: -45 }],
  [13, BONUS_EXPIRED, 'mission 2', { bonus: -15 }],
  [12, BATTLE_ENTRY, '600004', { deposit: -25 }],
  [12, BATTLE_WON, '600004', { winnings: 45 }],
  [11, REINVESTED, 'CG_600004', { winnings: -45, game: 45 }],
];
const DEPOSITS: [daysAgo: number, rupees: number, isPaid: boolean][] = [
  [85, 200, true],
  [50, 500, false],
  [49, 500, true],
  [8, 100, false],
];
/** Rows before 20 June 2023, which only the older history shows: one every three days, from `OLDEST_AT` on. */
const OLD_ROWS = 30;
const OLDEST_AT = Date.parse('2023-03-04T12:00:00+05:30');

/** The command `giveHistory`: adds transactions of every kind from the last three months, and some old ones. */
export const pastTransactions: Feature = (world) => {
  const { clock, control, finishedGames, ledger, orders, withdrawals } = world;

  function addDeposit(userId: number, at: number, rupees: number, isPaid: boolean) {
    const order = orders.create(userId, packFor(inPaise(rupees)), METHOD);
    order.createdAt = at;
    if (isPaid) return orders.settle(order, at);
    orders.setOutcome(order, 'AUTHORIZATION_FAILED');
    order.endedAt = at;
  }

  /** Adds a completed withdrawal. The clock is set back for it, so that the tax and the limit of that day apply. */
  function addWithdrawal(userId: number, daysAgo: number, rupees: number) {
    const offsetMs = clock.now() - Date.now();
    control.run('moveClock', { offsetMs: offsetMs - daysAgo * DAY_MS });
    const quote = withdrawals.quote(userId, inPaise(rupees));
    const withdrawal = withdrawals.create(userId, quote, { mode: 'BANK', accountNumber: '50100012347890' });
    control.run('moveClock', { offsetMs });
    if ('errorMessage' in withdrawal) throw new Error(withdrawal.errorMessage);
    withdrawals.settle(withdrawal, STATUS.done);
    withdrawal.updatedAt = withdrawal.createdAt + PAYOUT_MS;
  }

  /** Adds the games behind the entry fees to the list of finished games, except for a cancelled one. */
  function addGames(userId: number, ago: (days: number) => number) {
    for (const [days, reason, reference] of POSTINGS) {
      if (reason !== BATTLE_ENTRY && reason !== TOURNAMENT_ENTRY) continue;
      const outcome = POSTINGS.find(
        ([, other, otherReference]) => otherReference === reference && other !== reason,
      )?.[1];
      if (outcome === BATTLE_REFUND) continue;
      const [kind, name] =
        reason === BATTLE_ENTRY ? (['battle', '4 min'] as const) : (['tournament', 'Sunday Cup'] as const);
      const tableId = reference.replace('tournament ', '');
      finishedGames.add({
        userId,
        kind,
        reference,
        tableId,
        name,
        startedAt: ago(days),
        hasWon: outcome !== undefined,
      });
    }
  }

  control.on('giveHistory', ({ userId }) => {
    const ago = (days: number) => clock.now() - days * DAY_MS;
    for (let row = 0; row < OLD_ROWS; row++) {
      const entry = { userId, reference: 'old', at: OLDEST_AT + row * 3 * DAY_MS } as const;
      ledger.post({ ...entry, balanceType: 'winnings', paise: 5_00, reason: BATTLE_WON });
    }
    for (const [days, rupees, isPaid] of DEPOSITS) addDeposit(userId, ago(days), rupees, isPaid);
    for (const [days, reason, reference, parts] of POSTINGS) {
      const entries = Object.entries(parts).map(
        ([balanceType, rupees]): NewEntry => ({
          userId,
          balanceType: balanceType as BalanceType,
          paise: inPaise(rupees),
          reason,
          reference,
          at: ago(days),
        }),
      );
      ledger.post(...entries);
    }
    addGames(userId, ago);
    // On the day of the largest prize, because only winnings of the same tax year are taxed.
    addWithdrawal(userId, 61, 2_000);
  });
};

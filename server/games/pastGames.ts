import type { Feature } from '../Feature';
import { type BalanceType, inPaise, type NewEntry } from '../ledger/ledger';
import { BATTLE_ENTRY, BATTLE_WON, TOURNAMENT_ENTRY, TOURNAMENT_WON } from '../ledger/reasons';

const HOUR_MS = 3_600_000;
const FIRST_TABLE_ID = 600_001;
const REASONS = {
  battle: { fee: BATTLE_ENTRY, prize: BATTLE_WON },
  tournament: { fee: TOURNAMENT_ENTRY, prize: TOURNAMENT_WON },
};

type Amounts = Partial<Record<BalanceType, number>>;

/** The command `addGames`: adds invented games to a player's history, with their money, for tests and test players. */
export const pastGames: Feature = ({ clock, control, finishedGames, ledger }) => {
  let added = 0;
  /** Adds a game that began an hour before the player's oldest one. Fee and prize are in rupees, by balance. */
  const addGame = (userId: number, kind: keyof typeof REASONS, fee: Amounts, prize: Amounts) => {
    const tableId = String(FIRST_TABLE_ID + added);
    added += 1;
    const startedAt = (finishedGames.of(userId).at(-1)?.startedAt ?? clock.now()) - HOUR_MS;
    const entries = (amounts: Amounts, sign: 1 | -1, reason: string) =>
      Object.entries(amounts).map(
        ([balanceType, amount]): NewEntry => ({
          userId,
          balanceType: balanceType as BalanceType,
          paise: sign * inPaise(amount),
          reason,
          reference: tableId,
          at: startedAt,
        }),
      );
    const reasons = REASONS[kind];
    // Two postings, as in a real game: each becomes a row of the transaction history.
    if (!ledger.post(...entries(fee, -1, reasons.fee))) throw new Error('The player cannot pay these games');
    ledger.post(...entries(prize, 1, reasons.prize));
    finishedGames.add({
      userId,
      kind,
      reference: tableId,
      tableId,
      // Battles are called after their duration.
      name: kind === 'battle' ? '4 min' : 'Sunday Cup',
      startedAt,
      hasWon: Object.keys(prize).length > 0,
    });
  };
  control.on('addGames', ({ userId, times = 1, kind = 'battle', fee = {}, prize = {} }) => {
    for (let game = 0; game < times; game += 1) addGame(userId, kind, fee, prize);
  });
};

import type { Balances, Ledger, Purse } from '../ledger/ledger';
import { BATTLE_WON, TOURNAMENT_WON } from '../ledger/reasons';

export interface GameEnd {
  userId: number;
  kind: 'battle' | 'tournament';
  /** Under what the ledger has its money. */
  reference: string;
  /** The number that the player saw. */
  tableId: string;
  name: string;
  startedAt: number;
  hasWon: boolean;
}

export interface FinishedGame extends GameEnd {
  id: number;
  /** By purse, in paise. */
  fee: Balances;
  prize: Balances;
}

export interface SettledGame {
  userId: number;
  kind: GameEnd['kind'];
  reference: string;
  /** In paise. */
  cashPaid: number;
}

const PRIZES = [BATTLE_WON, TOURNAMENT_WON];
const CASH: Purse[] = ['deposit', 'game', 'winnings'];
/** Money that the player owns: no bonus, extra cash or credits. */
export const cashOf = (balances: Balances) => CASH.reduce((sum, purse) => sum + balances[purse], 0);
const NOTHING: Balances = { deposit: 0, game: 0, winnings: 0, bonus: 0, instantCash: 0, discountCredit: 0 };

/** The one record of what was played to its end. A tournament is one game, however many tables it had. */
export class FinishedGames {
  private readonly games: FinishedGame[] = [];
  private readonly listeners: ((game: SettledGame) => void)[] = [];

  constructor(private readonly ledger: Ledger) {}

  onGameSettled(listener: (game: SettledGame) => void) {
    this.listeners.push(listener);
  }

  /** To be called when all its money is in the ledger. */
  settle(end: GameEnd) {
    const { userId, kind, reference, fee } = this.add(end);
    for (const tell of this.listeners) tell({ userId, kind, reference, cashPaid: cashOf(fee) });
  }

  /** A game of the past, of which nobody is told any more. */
  add(end: GameEnd): FinishedGame {
    const game = {
      ...end,
      ...this.moneyOf(end),
      id: this.games.length + 1,
      startedAt: this.freeStart(end.userId, end.startedAt),
    };
    this.games.push(game);
    return game;
  }

  /** The last begun first. */
  of = (userId: number): FinishedGame[] =>
    this.games.filter((game) => game.userId === userId).sort((one, other) => other.startedAt - one.startedAt);

  private moneyOf({ userId, reference }: GameEnd) {
    const fee = { ...NOTHING };
    const prize = { ...NOTHING };
    for (const entry of this.ledger.history(userId)) {
      if (entry.reference !== reference) continue;
      if (PRIZES.includes(entry.reason)) prize[entry.purse] += entry.paise;
      // Also what came back, when a tournament was left and joined again.
      else fee[entry.purse] -= entry.paise;
    }
    return { fee, prize };
  }

  /** Lists go on from a game's start, so that no two of a player may have the same one. */
  private freeStart(userId: number, startedAt: number): number {
    const isTaken = this.games.some((game) => game.userId === userId && game.startedAt === startedAt);
    return isTaken ? this.freeStart(userId, startedAt + 1) : startedAt;
  }
}

import type { Account } from '../accounts/accounts';
import type { Balances, BalanceType, Ledger } from '../ledger/ledger';
import { BATTLE_WON, TOURNAMENT_WON } from '../ledger/reasons';

export interface GameEnd {
  userId: number;
  kind: 'battle' | 'tournament';
  /** The reference of the game's entries in the ledger. */
  reference: string;
  /** The battle's or tournament's id, as the player sees it. */
  tableId: string;
  name: string;
  startedAt: number;
  hasWon: boolean;
}

export interface FinishedGame extends GameEnd {
  id: number;
  /** How much came from, or went to, each balance, in paise. */
  fee: Balances;
  prize: Balances;
}

/** What listeners learn about a game. */
export interface SettledGame {
  userId: number;
  kind: GameEnd['kind'];
  reference: string;
  /**
   * What the game has cost the player, in paise, without bonus and extra cash. Includes discount credits, because
   * players get a part of each deposit as credits.
   */
  cashPaid: number;
}

const PRIZE_REASONS = [BATTLE_WON, TOURNAMENT_WON];
const CASH_BALANCES: BalanceType[] = ['deposit', 'game', 'winnings'];
/** Sums up the player's own money: no bonus, extra cash or credits. */
export const cashOf = (balances: Balances) =>
  CASH_BALANCES.reduce((sum, balanceType) => sum + balances[balanceType], 0);

/** Returns the bonus (classic wallet) or the discount credits (GST wallet). A game has only one of them. */
export const rewardIn = ({ bonus, discountCredit }: Balances) => bonus + discountCredit;
/** Returns a prize as players see it: with the bonus, but without the credits, which the app shows separately. */
export const winningsIn = (prize: Balances, { walletSwitch }: Pick<Account, 'walletSwitch'>) =>
  cashOf(prize) + prize.instantCash + (walletSwitch ? 0 : rewardIn(prize));

const ZERO_BALANCES: Balances = { deposit: 0, game: 0, winnings: 0, bonus: 0, instantCash: 0, discountCredit: 0 };

/** The single record of finished games. A tournament is one game, however many tables it had. */
export class FinishedGames {
  private readonly games: FinishedGame[] = [];
  private readonly listeners: ((game: SettledGame) => void)[] = [];

  constructor(private readonly ledger: Ledger) {}

  onGameSettled(listener: (game: SettledGame) => void) {
    this.listeners.push(listener);
  }

  /** Records a game that has just ended and notifies the listeners. All of its money must be in the ledger already. */
  settle(end: GameEnd) {
    const { userId, kind, reference, fee } = this.add(end);
    for (const listener of this.listeners)
      listener({ userId, kind, reference, cashPaid: cashOf(fee) + fee.discountCredit });
  }

  /** Adds a past game without notifying the listeners. */
  add(end: GameEnd): FinishedGame {
    const game = {
      ...end,
      ...this.moneyOf(end),
      id: this.games.length + 1,
      startedAt: this.uniqueStart(end.userId, end.startedAt),
    };
    this.games.push(game);
    return game;
  }

  /** Returns the player's games, the latest start first. */
  of = (userId: number): FinishedGame[] =>
    this.games.filter((game) => game.userId === userId).sort((one, other) => other.startedAt - one.startedAt);

  private moneyOf({ userId, reference }: GameEnd) {
    const fee = { ...ZERO_BALANCES };
    const prize = { ...ZERO_BALANCES };
    for (const entry of this.ledger.history(userId)) {
      if (entry.reference !== reference) continue;
      if (PRIZE_REASONS.includes(entry.reason)) prize[entry.balanceType] += entry.paise;
      // Includes refunds, for a player who left a tournament and joined it again.
      else fee[entry.balanceType] -= entry.paise;
    }
    return { fee, prize };
  }

  /** The app fetches the next page of the list by start time, so no two games of a player may have the same one. */
  private uniqueStart(userId: number, startedAt: number): number {
    const isTaken = this.games.some((game) => game.userId === userId && game.startedAt === startedAt);
    return isTaken ? this.uniqueStart(userId, startedAt + 1) : startedAt;
  }
}

import { randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import { AVATAR_COUNT, avatarOf } from '../accounts/avatar';
import type { Clock } from '../clock';
import type { OpenedTable } from '../control/contract';
import type { FinishedGames } from '../games/FinishedGames';
import { chargeEntryFee, type EntryTerms, quoteEntry, refundEntryFees } from '../ledger/entryFee';
import type { BalanceType, Ledger } from '../ledger/ledger';
import { BATTLE_WON } from '../ledger/reasons';
import { creditsForReinvesting } from '../ledger/reinvest';
import { COLOURS, type Colour } from './board';
import { Match, type Seat, type TournamentSeat } from './Match';
import { DEFAULT_SETTINGS, type MatchSettings } from './matchSettings';
import type { Outcome, Person } from './tableView';

export interface TableOptions {
  players: 2 | 3 | 4;
  /** Users with a seat of their own. The other seats are open. */
  userIds: number[];
  /** The players on the open seats, if they are known already: made-up opponents, for whom bots play. */
  guests?: Person[];
  entry?: EntryTerms;
  /** In paise, the winner's first. */
  prizes?: number[];
  /** The balance that the prizes go to; the winnings by default. A tournament pays its prizes itself. */
  prizeBalanceType?: BalanceType;
  settings?: Partial<MatchSettings>;
  /** The lobby's battle that the match belongs to. */
  templateId?: string;
  tournament?: TournamentSeat;
  /** The side whose connection is simulated as broken. */
  brokenConnection?: 'users' | 'guests';
  onOver?(outcome: Outcome, battleId: string): void;
  /** Called when a user has left or has no lives left. The others may play on. */
  onOut?(userId: number): void;
}

/** A seat whose player is still in the match. */
export interface TakenSeat {
  match: Match;
  options: TableOptions;
  socketPath: string;
}

/** Tables that tests open are neither. */
type TableKind = 'battle' | 'tournament';
const kindOf = ({ templateId, tournament }: TableOptions): TableKind | undefined => {
  if (tournament) return 'tournament';
  return templateId ? 'battle' : undefined;
};

/** The values of the next rolls, as set by a test: for one match or player, or for all if there is no id. */
interface ForcedDice {
  values: number[];
  battleId?: string;
  playerId?: number;
}

/** Two players sit opposite each other. */
const SEAT_COLOURS: Record<TableOptions['players'], readonly Colour[]> = {
  2: ['green', 'blue'],
  3: ['green', 'yellow', 'blue'],
  4: COLOURS,
};
const GUEST_NAMES = ['Asha', 'Kabir', 'Meera', 'Rohan', 'Tara', 'Vikram', 'Isha', 'Dev', 'Naina', 'Arjun'];
export const ALL_USERS = 0;
const FIRST_GUEST_ID = 900_001;
const FIRST_BATTLE_ID = 700_001;
const MAX_MATCHES = 1_000;
const MINUTE_MS = 60_000;
const FREE_ENTRY: EntryTerms = { fee: 0 };
const SEAT_QUERY = /__g_key_([A-Za-z0-9-]+)_([A-Za-z0-9]+)&playerId=(\d+)/;

const socketPathOf = (battleId: string, secret: string, playerId: number) =>
  `/table?__g_key_${battleId}_${secret}&playerId=${playerId}`;

/** Opens tables and handles their money. Finished matches are kept for players who connect late to see the result. */
export class Tables {
  readonly forcedDice: ForcedDice[] = [];
  /** Settings that tests override for all tables (`ALL_USERS`) or for one user's tables. */
  readonly testSettings = new Map<number, Partial<MatchSettings>>();
  private readonly matches = new Map<string, Match>();
  private readonly optionsById = new Map<string, TableOptions>();
  /** The secret in the socket URL of each seat, by battle and player. Only players who know it can take the seat. */
  private readonly secrets = new Map<string, string>();
  private openedCount = 0;
  private guestCount = 0;

  constructor(
    private readonly world: { clock: Clock; accounts: Accounts; ledger: Ledger; finishedGames: FinishedGames },
  ) {}

  /** Charges the entry fees and opens a table. If one player cannot pay, nobody is charged and no table is opened. */
  open(options: TableOptions): OpenedTable | { unpaid: number[] } {
    const {
      players,
      userIds,
      guests = [],
      entry = FREE_ENTRY,
      prizes = [],
      settings,
      tournament,
      brokenConnection,
    } = options;
    const { clock, ledger } = this.world;
    const id = String(FIRST_BATTLE_ID + this.openedCount);
    const unpaid = chargeEntryFee(ledger, userIds, entry, id);
    if (unpaid.length > 0) return { unpaid };
    this.openedCount += 1;
    const people = [...userIds.map((userId) => this.personOf(userId)), ...guests];
    const seats = SEAT_COLOURS[players].map((colour, index): Seat => {
      const isOpen = index >= userIds.length;
      return { ...(people[index] ?? this.createGuest(userIds)), colour, isOpen };
    });
    const firstIndex = randomInt(players);
    const startedAt = clock.now();
    const match = new Match({
      id,
      seats: [...seats.slice(firstIndex), ...seats.slice(0, firstIndex)],
      prizes,
      settings: Object.assign(
        {},
        DEFAULT_SETTINGS,
        settings,
        // A test's settings override those of every kind of table.
        ...[ALL_USERS, ...userIds].map((user) => this.testSettings.get(user)),
      ),
      clock,
      rollDie: (playerId) => this.rollDie(id, playerId),
      random: Math.random,
      settle: (outcome) => this.settle(id, options, outcome, startedAt),
      onOut: (playerId) => userIds.includes(playerId) && options.onOut?.(playerId),
      walletOf: (playerId) => this.walletOf(playerId, entry, id),
      tournament,
      unreachable: seats
        .filter(({ isOpen }) => brokenConnection === (isOpen ? 'guests' : 'users'))
        .map(({ playerId }) => playerId),
    });
    this.matches.set(id, match);
    this.optionsById.set(id, options);
    this.deleteOldest();
    return { battleId: id, seats: seats.map((seat) => this.createSocketPath(id, seat)) };
  }

  find = (battleId: string): Match | undefined => this.matches.get(battleId);

  /** Returns the seat that belongs to a socket's URL, if the secret in it is right. */
  seatForUrl(query: string): { match: Match; playerId: number } | undefined {
    const [, battleId = '', secret = '', player] = SEAT_QUERY.exec(query) ?? [];
    const playerId = Number(player);
    const match = this.matches.get(battleId);
    const expected = this.secrets.get(`${battleId} ${playerId}`);
    if (!match || expected?.length !== secret.length) return undefined;
    return timingSafeEqual(Buffer.from(expected), Buffer.from(secret)) ? { match, playerId } : undefined;
  }

  /** Returns the user's seat; undefined once the user has left, is out, or the match is over. */
  seatOf(userId: number, kind: TableKind): TakenSeat | undefined {
    for (const [id, options] of this.optionsById) {
      const match = this.matches.get(id);
      if (!match || !options.userIds.includes(userId) || kindOf(options) !== kind || !match.isPlaying(userId)) continue;
      return { match, options, socketPath: socketPathOf(id, this.secrets.get(`${id} ${userId}`) ?? '', userId) };
    }
    return undefined;
  }

  /** Makes up an opponent without an account, if possible with another picture than these users have. */
  createGuest(userIds: readonly number[]): Person {
    const playerId = FIRST_GUEST_ID + this.guestCount;
    this.guestCount += 1;
    const picture = avatarOf(playerId);
    const taken = new Set(userIds.map(avatarOf));
    if (taken.has(picture) && taken.size < AVATAR_COUNT) return this.createGuest(userIds);
    return { playerId, name: GUEST_NAMES[playerId % GUEST_NAMES.length] ?? '', picture };
  }

  personOf(userId: number): Person {
    const account = this.world.accounts.find(userId);
    return { playerId: userId, name: account?.displayName ?? '', picture: account?.picture ?? '' };
  }

  private createSocketPath(battleId: string, { playerId, colour, isOpen }: Seat): OpenedTable['seats'][number] {
    const secret = randomBytes(16).toString('hex');
    this.secrets.set(`${battleId} ${playerId}`, secret);
    return { playerId, colour, isOpen, socketPath: socketPathOf(battleId, secret, playerId) };
  }

  /** Returns the next value that a test has set for this match and player, else a random one. */
  private rollDie(battleId: string, playerId: number): number {
    const forced = this.forcedDice.find(
      (dice) =>
        dice.values.length > 0 && (dice.battleId ?? battleId) === battleId && (dice.playerId ?? playerId) === playerId,
    );
    return forced?.values.shift() ?? randomInt(1, 7);
  }

  private settle(battleId: string, options: TableOptions, outcome: Outcome, startedAt: number) {
    const { accounts, ledger } = this.world;
    const { userIds, prizeBalanceType: balanceType = 'winnings', tournament, onOver } = options;
    if (outcome.isCancelled) refundEntryFees(ledger, userIds, battleId);
    // A tournament pays its prizes itself, and guests have no account to pay to.
    for (const { playerId: userId, prize } of tournament ? [] : outcome.placings) {
      if (prize === 0 || !accounts.find(userId)) continue;
      ledger.post({ userId, balanceType, paise: prize, reason: BATTLE_WON, reference: battleId });
    }
    if (!outcome.isCancelled && !tournament) this.storeGames(battleId, options, outcome, startedAt);
    onOver?.(outcome, battleId);
  }

  private storeGames(battleId: string, { userIds }: TableOptions, { placings }: Outcome, startedAt: number) {
    const matchMs = this.matches.get(battleId)?.options.settings.matchMs ?? 0;
    for (const { playerId: userId, position, prize, state } of placings) {
      if (!userIds.includes(userId)) continue;
      this.world.finishedGames.settle({
        userId,
        kind: 'battle',
        reference: battleId,
        tableId: battleId,
        name: `${Math.round(matchMs / MINUTE_MS)} min`,
        startedAt,
        hasWon: prize > 0 || (position === 1 && state === 'playing'),
      });
    }
  }

  private walletOf(playerId: number, entry: EntryTerms, battleId: string) {
    const { accounts, ledger } = this.world;
    if (!accounts.find(playerId)) return undefined;
    const balances = ledger.balances(playerId);
    return {
      balance: balances.deposit + balances.game + balances.winnings,
      canPlayAgain: quoteEntry(balances, entry).short === 0,
      reinvestCredits: creditsForReinvesting(ledger, playerId, battleId),
      // Without the invented one that every account starts with.
      battlesWon: ledger.history(playerId).filter(({ reason }) => reason === BATTLE_WON).length - 1,
    };
  }

  private deleteOldest() {
    for (const [id, { stage, game }] of this.matches) {
      if (this.matches.size <= MAX_MATCHES) return;
      if (stage.name !== 'over') continue;
      this.matches.delete(id);
      this.optionsById.delete(id);
      for (const player of game.players) this.secrets.delete(`${id} ${player.id}`);
    }
  }
}

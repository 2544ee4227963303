import { randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import { AVATARS, avatarOf } from '../accounts/avatar';
import type { Clock } from '../clock';
import type { OpenedTable } from '../control/contract';
import type { FinishedGames } from '../games/FinishedGames';
import { chargeEntryFee, type EntryTerms, quoteEntry, returnEntryFees } from '../ledger/entryFee';
import type { Ledger, Purse } from '../ledger/ledger';
import { BATTLE_WON } from '../ledger/reasons';
import { creditsForReinvesting } from '../ledger/reinvest';
import { COLOURS, type Colour } from './board';
import { Match, type Seat, type TournamentSeat } from './Match';
import { DEFAULT_SETTINGS, type MatchSettings } from './matchSettings';
import type { Outcome, Person } from './tableView';

export interface TableOrder {
  players: 2 | 3 | 4;
  /** Who has a seat of their own. The other seats are open. */
  userIds: number[];
  /** Who is known to take the open seats. */
  guests?: Person[];
  entry?: EntryTerms;
  /** In paise, the winner's first. */
  prizes?: number[];
  /** Where the prizes go; to the winnings when not said. A tournament pays its prizes itself. */
  prizePurse?: Purse;
  settings?: Partial<MatchSettings>;
  /** The battle of the lobby that the match belongs to. */
  templateId?: string;
  /** Played for nothing, and not counted as a game. */
  isPractice?: boolean;
  tournament?: TournamentSeat;
  /** Whose line is played as broken. */
  brokenLine?: 'users' | 'guests';
  onOver?(outcome: Outcome, battleId: string): void;
  /** A user has left or has no lives left; the others may play on. */
  onOut?(userId: number): void;
}

/** A seat that its player can still play. */
export interface TakenSeat {
  match: Match;
  order: TableOrder;
  socketPath: string;
}

/** Practice tables are neither. */
type TableKind = 'battle' | 'tournament';
const kindOf = ({ templateId, tournament }: TableOrder): TableKind | undefined => {
  if (tournament) return 'tournament';
  return templateId ? 'battle' : undefined;
};

interface ForcedDice {
  values: number[];
  battleId?: string;
  playerId?: number;
}

/** Two players sit opposite each other. */
const SEATED: Record<TableOrder['players'], readonly Colour[]> = {
  2: ['green', 'blue'],
  3: ['green', 'yellow', 'blue'],
  4: COLOURS,
};
const NAMES = ['Asha', 'Kabir', 'Meera', 'Rohan', 'Tara', 'Vikram', 'Isha', 'Dev', 'Naina', 'Arjun'];
export const EVERYBODY = 0;
const FIRST_GUEST = 900_001;
const FIRST_BATTLE = 700_001;
const KEPT_MATCHES = 1_000;
const MINUTE_MS = 60_000;
const FREE: EntryTerms = { fee: 0 };
const SEAT_QUERY = /__g_key_([A-Za-z0-9-]+)_([A-Za-z0-9]+)&playerId=(\d+)/;

const socketPathOf = (battleId: string, secret = '', playerId: number) =>
  `/table?__g_key_${battleId}_${secret}&playerId=${playerId}`;

/** All matches of this run: those over as well, so that a late visitor still finds the result. */
export class Tables {
  readonly dice: ForcedDice[] = [];
  /** What tests want otherwise for everybody's tables, or for one user's. */
  readonly settings = new Map<number, Partial<MatchSettings>>();
  private readonly matches = new Map<string, Match>();
  private readonly orders = new Map<string, TableOrder>();
  private readonly secrets = new Map<string, string>();
  private opened = 0;
  private guests = 0;

  constructor(
    private readonly world: { clock: Clock; accounts: Accounts; ledger: Ledger; finishedGames: FinishedGames },
  ) {}

  /** When somebody cannot pay, nobody has paid, and there is no table. */
  open(order: TableOrder): OpenedTable | { unpaid: number[] } {
    const { players, userIds, guests = [], entry = FREE, prizes = [], settings, tournament, brokenLine } = order;
    const { clock, ledger } = this.world;
    const id = String(FIRST_BATTLE + this.opened);
    const unpaid = chargeEntryFee(ledger, userIds, entry, id);
    if (unpaid.length > 0) return { unpaid };
    this.opened += 1;
    const people = [...userIds.map((userId) => this.person(userId)), ...guests];
    const seats = SEATED[players].map((colour, place): Seat => {
      const isOpen = place >= userIds.length;
      return { ...(people[place] ?? this.guest(userIds)), colour, isOpen };
    });
    const first = randomInt(players);
    const startedAt = clock.now();
    const match = new Match({
      id,
      seats: [...seats.slice(first), ...seats.slice(0, first)],
      prizes,
      settings: Object.assign(
        {},
        DEFAULT_SETTINGS,
        settings,
        // What a test wants counts for every kind of table.
        ...[EVERYBODY, ...userIds].map((user) => this.settings.get(user)),
      ),
      clock,
      rollDie: (playerId) => this.rollDie(id, playerId),
      random: Math.random,
      settle: (outcome) => this.settle(id, order, outcome, startedAt),
      onOut: (playerId) => userIds.includes(playerId) && order.onOut?.(playerId),
      purseOf: (playerId) => this.purseOf(playerId, entry, id),
      tournament,
      unreachable: seats
        .filter(({ isOpen }) => brokenLine === (isOpen ? 'guests' : 'users'))
        .map(({ playerId }) => playerId),
    });
    this.matches.set(id, match);
    this.orders.set(id, order);
    this.forgetOldest();
    return { battleId: id, seats: seats.map((seat) => this.giveKey(id, seat)) };
  }

  find = (battleId: string): Match | undefined => this.matches.get(battleId);

  /** The seat that a socket address opens, if its secret is right. */
  seatAt(query: string): { match: Match; playerId: number } | undefined {
    const [, battleId = '', secret = '', player] = SEAT_QUERY.exec(query) ?? [];
    const playerId = Number(player);
    const match = this.matches.get(battleId);
    const known = this.secrets.get(`${battleId} ${playerId}`);
    if (!match || known?.length !== secret.length) return undefined;
    return timingSafeEqual(Buffer.from(known), Buffer.from(secret)) ? { match, playerId } : undefined;
  }

  /** Where the user plays; nothing once the user has left, is out, or the match is over. */
  seatOf(userId: number, kind: TableKind): TakenSeat | undefined {
    for (const [id, order] of this.orders) {
      const match = this.matches.get(id);
      if (!match || !order.userIds.includes(userId) || kindOf(order) !== kind || !match.isPlaying(userId)) continue;
      return { match, order, socketPath: socketPathOf(id, this.secrets.get(`${id} ${userId}`), userId) };
    }
    return undefined;
  }

  /** Somebody who is nobody's account. Guests whose picture one of these users has are passed over, if any are left. */
  guest(userIds: readonly number[]): Person {
    const playerId = FIRST_GUEST + this.guests;
    this.guests += 1;
    const picture = avatarOf(playerId);
    const taken = new Set(userIds.map(avatarOf));
    if (taken.has(picture) && taken.size < AVATARS) return this.guest(userIds);
    return { playerId, name: NAMES[playerId % NAMES.length] ?? '', picture };
  }

  person(userId: number): Person {
    const account = this.world.accounts.find(userId);
    return { playerId: userId, name: account?.displayName ?? '', picture: account?.picture ?? '' };
  }

  private giveKey(battleId: string, { playerId, colour, isOpen }: Seat): OpenedTable['seats'][number] {
    const secret = randomBytes(16).toString('hex');
    this.secrets.set(`${battleId} ${playerId}`, secret);
    return { playerId, colour, isOpen, socketPath: socketPathOf(battleId, secret, playerId) };
  }

  /** A test's next value for this match and player, else chance. */
  private rollDie(battleId: string, playerId: number): number {
    const forced = this.dice.find(
      (dice) =>
        dice.values.length > 0 && (dice.battleId ?? battleId) === battleId && (dice.playerId ?? playerId) === playerId,
    );
    return forced?.values.shift() ?? randomInt(1, 7);
  }

  private settle(battleId: string, order: TableOrder, outcome: Outcome, startedAt: number) {
    const { accounts, ledger } = this.world;
    const { userIds, prizePurse: purse = 'winnings', tournament, onOver } = order;
    if (outcome.isCancelled) returnEntryFees(ledger, userIds, battleId);
    for (const { playerId: userId, prize } of tournament ? [] : outcome.placings) {
      if (prize === 0 || !accounts.find(userId)) continue;
      ledger.post({ userId, purse, paise: prize, reason: BATTLE_WON, reference: battleId });
    }
    if (!outcome.isCancelled && !order.isPractice && !tournament) this.keepGames(battleId, order, outcome, startedAt);
    onOver?.(outcome, battleId);
  }

  private keepGames(battleId: string, { userIds }: TableOrder, { placings }: Outcome, startedAt: number) {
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

  private purseOf(playerId: number, entry: EntryTerms, battleId: string) {
    const { accounts, ledger } = this.world;
    if (!accounts.find(playerId)) return undefined;
    const balances = ledger.balances(playerId);
    return {
      balance: balances.deposit + balances.game + balances.winnings,
      canPlayAgain: quoteEntry(balances, entry).short === 0,
      reinvestCredits: creditsForReinvesting(ledger, playerId, battleId),
    };
  }

  private forgetOldest() {
    for (const [id, { stage, game }] of this.matches) {
      if (this.matches.size <= KEPT_MATCHES) return;
      if (stage.name !== 'over') continue;
      this.matches.delete(id);
      this.orders.delete(id);
      for (const player of game.players) this.secrets.delete(`${id} ${player.id}`);
    }
  }
}

import { randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import type { MatchSettings, OpenedTable } from '../control/contract';
import type { Ledger } from '../ledger/ledger';
import { quoteEntry } from '../ledger/quoteEntry';
import { BATTLE_WON } from '../ledger/reasons';
import { COLOURS, type Colour } from './board';
import { chargeEntryFee, returnEntryFees } from './entryFee';
import { Match, type Seat } from './Match';
import { DEFAULT_SETTINGS } from './matchSettings';
import type { Outcome } from './tableView';

export interface TableOrder {
  players: 2 | 3 | 4;
  /** Who has a seat of their own. The other seats are open. */
  userIds: number[];
  /** In paise. */
  entryFee?: number;
  /** In paise, the winner's first. */
  prizes?: number[];
  settings?: Partial<MatchSettings>;
}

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
const AVATARS = 8;
const FIRST_GUEST = 900_001;
const FIRST_BATTLE = 700_001;
const KEPT_MATCHES = 1_000;
const SEAT_QUERY = /__g_key_([A-Za-z0-9-]+)_([A-Za-z0-9]+)&playerId=(\d+)/;

const avatarOf = (id: number) => `/files/avatars/avatar-${(id % AVATARS) + 1}.png`;

/** All matches of this run: those over as well, so that a late visitor still finds the result. */
export class Tables {
  readonly dice: ForcedDice[] = [];
  /** What tests want otherwise for everybody's tables, or for one user's. */
  readonly settings = new Map<number, Partial<MatchSettings>>();
  private readonly matches = new Map<string, Match>();
  private readonly secrets = new Map<string, string>();
  private opened = 0;
  private guests = 0;

  constructor(private readonly world: { clock: Clock; accounts: Accounts; ledger: Ledger; settings: Settings }) {}

  /** Undefined when somebody cannot pay; then nobody has paid. */
  open({ players, userIds, entryFee = 0, prizes = [], settings }: TableOrder): OpenedTable | undefined {
    const { clock, ledger } = this.world;
    const id = String(FIRST_BATTLE + this.opened);
    const terms = this.termsOf(entryFee);
    if (chargeEntryFee(ledger, userIds, terms, id).length > 0) return undefined;
    this.opened += 1;
    const seats = SEATED[players].map((colour, place) => this.seat(colour, userIds[place], userIds));
    const first = randomInt(players);
    const match = new Match({
      id,
      seats: [...seats.slice(first), ...seats.slice(0, first)],
      prizes,
      settings: Object.assign(
        {},
        DEFAULT_SETTINGS,
        ...[EVERYBODY, ...userIds].map((user) => this.settings.get(user)),
        settings,
      ),
      clock,
      rollDie: (playerId) => this.rollDie(id, playerId),
      random: Math.random,
      settle: (outcome) => this.settle(id, outcome),
      purseOf: (playerId) => this.purseOf(playerId, entryFee),
    });
    this.matches.set(id, match);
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

  private seat(colour: Colour, userId: number | undefined, userIds: number[]): Seat {
    const account = userId === undefined ? undefined : this.world.accounts.find(userId);
    if (account) {
      const { displayName: name, picture } = account;
      return { playerId: account.userId, colour, isOpen: false, name, picture: picture || avatarOf(account.userId) };
    }
    const playerId = this.nextGuest(userIds);
    const name = NAMES[playerId % NAMES.length] ?? '';
    return { playerId, colour, isOpen: true, name, picture: avatarOf(playerId) };
  }

  /** Guests whose picture a user at the table has are passed over. */
  private nextGuest(userIds: number[]): number {
    const playerId = FIRST_GUEST + this.guests;
    this.guests += 1;
    return userIds.some((id) => avatarOf(id) === avatarOf(playerId)) ? this.nextGuest(userIds) : playerId;
  }

  private giveKey(battleId: string, { playerId, colour, isOpen }: Seat): OpenedTable['seats'][number] {
    const secret = randomBytes(16).toString('hex');
    this.secrets.set(`${battleId} ${playerId}`, secret);
    const socketPath = `/table?__g_key_${battleId}_${secret}&playerId=${playerId}`;
    return { playerId, colour, isOpen, socketPath };
  }

  /** A test's next value for this match and player, else chance. */
  private rollDie(battleId: string, playerId: number): number {
    const forced = this.dice.find(
      (dice) =>
        dice.values.length > 0 && (dice.battleId ?? battleId) === battleId && (dice.playerId ?? playerId) === playerId,
    );
    return forced?.values.shift() ?? randomInt(1, 7);
  }

  private settle(battleId: string, { isCancelled, placings }: Outcome) {
    const { accounts, ledger } = this.world;
    if (isCancelled)
      return returnEntryFees(
        ledger,
        placings.map(({ playerId }) => playerId),
        battleId,
      );
    for (const { playerId: userId, prize } of placings) {
      if (prize === 0 || !accounts.find(userId)) continue;
      ledger.post({ userId, purse: 'winnings', paise: prize, reason: BATTLE_WON, reference: battleId });
    }
  }

  private purseOf(playerId: number, entryFee: number) {
    if (!this.world.accounts.find(playerId)) return undefined;
    const balances = this.world.ledger.balances(playerId);
    const { short } = quoteEntry(balances, this.termsOf(entryFee));
    return { balance: balances.deposit + balances.game + balances.winnings, canPlayAgain: short === 0 };
  }

  private termsOf = (fee: number) => ({ fee, extraCash: this.world.settings.extraCash });

  private forgetOldest() {
    for (const [id, { stage, game }] of this.matches) {
      if (this.matches.size <= KEPT_MATCHES) return;
      if (stage.name !== 'over') continue;
      this.matches.delete(id);
      for (const player of game.players) this.secrets.delete(`${id} ${player.id}`);
    }
  }
}

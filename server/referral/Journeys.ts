import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import type { FinishedGames, SettledGame } from '../games/FinishedGames';
import { inPaise, type Ledger, type NewEntry } from '../ledger/ledger';
import { REFERRAL_REWARD } from '../ledger/reasons';
import type { Referrals } from '../login/referrals';
import { REFERRAL_DAYS, type ReferralRule, rewardsOf, type Side } from './rules';

const DAY_MS = 86_400_000;

/** What an invited friend's games earn for both sides. The rules in force at sign-up apply to the end. */
export interface Journey {
  id: number;
  friendId: number;
  /** Missing if the friend used the built-in code. */
  inviterId?: number;
  joinedAt: number;
  expiresAt: number;
  /** Which rules apply depends on the wallet of the player who is rewarded. */
  rules: { classic: ReferralRule[]; gst: ReferralRule[] };
  /** Spent on finished cash games, in paise. */
  playedPaise: number;
}

interface Dependencies {
  clock: Clock;
  ledger: Ledger;
  settings: Settings;
  referrals: Referrals;
  finishedGames: FinishedGames;
}

interface ReferralConfig {
  expiry?: number;
  rules?: ReferralRule[];
}

/** Returns the ledger reference for a friend and a target. Both sides' rewards have the same one. */
export const referenceOf = ({ friendId }: Journey, { target }: ReferralRule) => `referral ${friendId} ${target}`;

export class Journeys {
  private readonly journeys: Journey[] = [];

  constructor(private readonly world: Dependencies) {
    world.referrals.onInvited((friendId, { inviterId, kind, at }) => {
      // Affiliates earn by other rules.
      if (kind === 'friend') this.begin(friendId, at, inviterId);
    });
    world.finishedGames.onGameSettled((game) => this.addPlayed(game));
  }

  /** Returns the user's own journey and those of invited friends, newest first. */
  of = (userId: number): Journey[] =>
    this.journeys.filter(({ friendId, inviterId }) => [friendId, inviterId].includes(userId)).toReversed();

  rulesFor = ({ rules }: Journey, userId: number): ReferralRule[] =>
    this.world.ledger.walletSwitchOf(userId) ? rules.gst : rules.classic;

  /** Makes the friend's sign-up look older, for tests. */
  backdate(friendId: number, ms: number) {
    const journey = this.journeys.find((one) => one.friendId === friendId);
    if (!journey) return;
    journey.joinedAt -= ms;
    journey.expiresAt -= ms;
  }

  private begin(friendId: number, joinedAt: number, inviterId?: number) {
    const gst = this.configOf('referral_config_new_wallet');
    const classic = this.configOf('referral_config');
    const { expiry = REFERRAL_DAYS } = this.world.ledger.walletSwitchOf(friendId) ? gst : classic;
    this.journeys.push({
      id: this.journeys.length + 1,
      friendId,
      inviterId,
      joinedAt,
      expiresAt: joinedAt + expiry * DAY_MS,
      rules: { classic: rulesOf(classic), gst: rulesOf(gst) },
      playedPaise: 0,
    });
  }

  private addPlayed({ userId, cashPaid }: SettledGame) {
    const journey = this.journeys.find(({ friendId }) => friendId === userId);
    if (!journey || this.world.clock.now() >= journey.expiresAt) return;
    const before = journey.playedPaise;
    journey.playedPaise += cashPaid;
    const isReachedNow = ({ target }: ReferralRule) =>
      inPaise(target) > before && inPaise(target) <= journey.playedPaise;
    const rules = [...journey.rules.gst, ...journey.rules.classic].filter(isReachedNow);
    for (const target of new Set(rules.map((rule) => rule.target))) this.pay(journey, target);
  }

  private pay(journey: Journey, target: number) {
    const { friendId, inviterId } = journey;
    const friend = this.rewards(journey, target, friendId, 'referee');
    const inviter = inviterId === undefined ? [] : this.rewards(journey, target, inviterId, 'referrer');
    this.world.ledger.post(...friend, ...inviter);
  }

  private rewards(journey: Journey, target: number, userId: number, side: Side): NewEntry[] {
    const rule = this.rulesFor(journey, userId).find((one) => one.target === target);
    if (!rule) return [];
    const reference = referenceOf(journey, rule);
    return rewardsOf(rule, side).map((reward) => ({ ...reward, userId, reason: REFERRAL_REWARD, reference }));
  }

  private configOf = (name: string) => (this.world.settings.find(name) ?? {}) as ReferralConfig;
}

const rulesOf = ({ rules = [] }: ReferralConfig) => rules.toSorted((one, other) => one.target - other.target);

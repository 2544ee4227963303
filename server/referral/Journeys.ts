import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import type { FinishedGames, SettledGame } from '../games/FinishedGames';
import { inPaise, type Ledger, type NewEntry } from '../ledger/ledger';
import { REFERRAL_REWARD } from '../ledger/reasons';
import type { Referrals } from '../login/referrals';
import { REFERRAL_DAYS, type ReferralRule, rewardsOf, type Side } from './rules';

const DAY_MS = 86_400_000;

/** An invited friend's progress towards the targets of the referral rules, as they were at sign-up. */
export interface Journey {
  id: number;
  friendId: number;
  /** Missing if the friend used the built-in code. */
  inviterId?: number;
  joinedAt: number;
  expiresAt: number;
  /** The rules for rewards to a player with the classic wallet, and with the GST wallet. */
  rules: { classic: ReferralRule[]; gst: ReferralRule[] };
  /** What the friend has spent on finished games, in paise: cash and credits, but no bonus or instant cash. */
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

/** Returns the reference of a target's rewards in the ledger, the same for both sides. */
export const referenceOf = ({ friendId }: Journey, { target }: ReferralRule) => `referral ${friendId} ${target}`;

/** The journeys of all invited friends. Pays the rewards as soon as a friend's game has ended. */
export class Journeys {
  private readonly journeys: Journey[] = [];

  constructor(private readonly world: Dependencies) {
    world.referrals.onInvited((friendId, { inviterId, kind, at }) => {
      // The followers of an affiliate have no journey: affiliates earn by other rules.
      if (kind === 'friend') this.begin(friendId, at, inviterId);
    });
    world.finishedGames.onGameSettled((game) => this.countGame(game));
  }

  /** Returns the user's own journey and those of invited friends, newest first. */
  of = (userId: number): Journey[] =>
    this.journeys.filter(({ friendId, inviterId }) => [friendId, inviterId].includes(userId)).toReversed();

  rulesFor = ({ rules }: Journey, userId: number): ReferralRule[] =>
    this.world.ledger.walletSwitchOf(userId) ? rules.gst : rules.classic;

  /** Makes the friend's sign-up look older, for tests. */
  backdate(friendId: number, ms: number) {
    const journey = this.journeys.find((candidate) => candidate.friendId === friendId);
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
      rules: { classic: sortedRules(classic), gst: sortedRules(gst) },
      playedPaise: 0,
    });
  }

  private countGame({ userId, cashPaid }: SettledGame) {
    const journey = this.journeys.find(({ friendId }) => friendId === userId);
    if (!journey || this.world.clock.now() >= journey.expiresAt) return;
    const before = journey.playedPaise;
    journey.playedPaise += cashPaid;
    const isReachedNow = ({ target }: ReferralRule) =>
      inPaise(target) > before && inPaise(target) <= journey.playedPaise;
    // The two sides may have different kinds of wallet, and so different targets.
    const rules = [...journey.rules.gst, ...journey.rules.classic].filter(isReachedNow);
    for (const target of new Set(rules.map((rule) => rule.target))) this.payRewards(journey, target);
  }

  private payRewards(journey: Journey, target: number) {
    const { friendId, inviterId } = journey;
    const friendRewards = this.rewardEntries(journey, target, friendId, 'referee');
    const inviterRewards = inviterId === undefined ? [] : this.rewardEntries(journey, target, inviterId, 'referrer');
    this.world.ledger.post(...friendRewards, ...inviterRewards);
  }

  private rewardEntries(journey: Journey, target: number, userId: number, side: Side): NewEntry[] {
    const rule = this.rulesFor(journey, userId).find((candidate) => candidate.target === target);
    if (!rule) return [];
    const reference = referenceOf(journey, rule);
    return rewardsOf(rule, side).map((reward) => ({ ...reward, userId, reason: REFERRAL_REWARD, reference }));
  }

  private configOf = (name: string) => (this.world.settings.find(name) ?? {}) as ReferralConfig;
}

const sortedRules = ({ rules = [] }: ReferralConfig) => rules.toSorted((one, other) => one.target - other.target);

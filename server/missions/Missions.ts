import type { Account, Accounts } from '../accounts/accounts';
import { blockFlags, blockMessage } from '../accounts/moneyRefusal';
import type { Affiliates } from '../affiliate/affiliates';
import type { Clock } from '../clock';
import type { Settings } from '../config/settings';
import type { FinishedGames } from '../games/FinishedGames';
import { dayOf, monthOf, startOfDay, startOfMonth } from '../indianTime';
import { inPaise, type Ledger, type LedgerEntry, rupees } from '../ledger/ledger';
import { MISSION_REWARD } from '../ledger/reasons';
import type { Referrals } from '../login/referrals';
import type { Orders } from '../payments/orders';
import { addressMission, MISSIONS, type MissionPlan } from './missionTable';

type MissionState = 'open' | 'claimable' | 'claimed';

export interface MissionProgress {
  plan: MissionPlan;
  state: MissionState;
  /** How much of the task's goal has been reached. */
  done: number;
}

interface Dependencies {
  clock: Clock;
  accounts: Accounts;
  ledger: Ledger;
  finishedGames: FinishedGames;
  settings: Settings;
  orders: Orders;
  referrals: Referrals;
  affiliates: Affiliates;
}

const STATE_ORDER: MissionState[] = ['claimable', 'open'];

/** Returns the day or month in which a mission's progress counts, such as "2026-05"; "" if it never starts again. */
const periodAt = ({ period }: MissionPlan, at: number) =>
  period === 'day' ? dayOf(at) : period === 'month' ? monthOf(at) : '';

/** The ledger's reference of a reward. It contains the period, so the reward can be claimed once in each. */
const referenceAt = (plan: MissionPlan, at: number) => `mission ${plan.id} ${periodAt(plan, at)}`.trim();

/** The players' progress in missions. Only the ledger records which rewards they have claimed. */
export class Missions {
  private readonly battles: { userId: number; at: number; isForCash: boolean }[] = [];
  private readonly openedLinks = new Set<string>();

  constructor(private readonly world: Dependencies) {
    world.settings.provide('address_mission', () => ({ rewardRupees: 10 }));
    world.finishedGames.onGameSettled(({ userId, kind, cashPaid }) => {
      if (kind === 'battle') this.battles.push({ userId, at: world.clock.now(), isForCash: cashPaid > 0 });
    });
  }

  /** Returns the missions that are open or can be claimed, the latter first. */
  active(userId: number, isFreeApp = false): MissionProgress[] {
    // Players who join with an affiliate's code are followers, which don't count as friends.
    const canInvite = !this.world.affiliates.isAffiliate(userId);
    return this.offered(userId)
      .filter(({ isForCash }) => !isFreeApp || !isForCash)
      .map((plan) => this.progressOf(userId, plan))
      .filter(({ state }) => state !== 'claimed')
      .filter(({ plan, state }) => canInvite || state !== 'open' || plan.task.what !== 'inviteFriend')
      .toSorted((one, other) => STATE_ORDER.indexOf(one.state) - STATE_ORDER.indexOf(other.state));
  }

  /** Returns the mission that rewards an identity check, as long as the player can still complete it. */
  identityMission = (userId: number, isFreeApp = false): MissionPlan | undefined =>
    this.active(userId, isFreeApp).find(({ plan, state }) => plan.task.what === 'proveAddress' && state === 'open')
      ?.plan;

  /**
   * Returns the rewards that the player has claimed, newest first. `plan` is missing if the mission no longer exists.
   */
  claimed(userId: number): { plan?: MissionPlan; entry: LedgerEntry }[] {
    const plans = this.plans();
    return this.world.ledger
      .history(userId)
      .filter(({ reason }) => reason === MISSION_REWARD)
      .map((entry) => ({ entry, plan: plans.find(({ id }) => id === entry.reference.split(' ')[1]) }));
  }

  /** Returns the missions of yesterday and of last month that the player has not claimed. */
  past(userId: number, isFreeApp = false): { plan: MissionPlan; endedAt: number }[] {
    const history = this.world.ledger.history(userId);
    // The oldest entry is the sign-up reward, which every new account gets.
    const joinedAt = history.at(-1)?.at ?? Number.POSITIVE_INFINITY;
    return this.offered(userId)
      .filter(({ isForCash }) => !isFreeApp || !isForCash)
      .flatMap((plan) => {
        const endedAt = this.currentPeriodStart(plan) - 1;
        const wasClaimed = history.some(({ reference }) => reference === referenceAt(plan, endedAt));
        return endedAt > joinedAt && !wasClaimed ? [{ plan, endedAt }] : [];
      });
  }

  find(userId: number, id: string): MissionProgress | undefined {
    const plan = this.offered(userId).find((one) => one.id === id);
    return plan && this.progressOf(userId, plan);
  }

  /** Remembers that the player has followed the mission's link out of the app. */
  markLinkOpened(userId: number, id: string) {
    if (this.find(userId, id)?.plan.task.what === 'openLink') this.openedLinks.add(`${userId} ${id}`);
  }

  /** Pays the reward once. Returns whether the player has it now, so a call can be repeated after a lost response. */
  pay(userId: number, id: string): boolean {
    const progress = this.find(userId, id);
    if (!progress || progress.state === 'open') return false;
    if (progress.state === 'claimed') return true;
    return this.world.ledger.post({
      userId,
      balanceType: 'discountCredit',
      paise: inPaise(progress.plan.rewardRupees),
      reason: MISSION_REWARD,
      reference: referenceAt(progress.plan, this.world.clock.now()),
    });
  }

  refusalOf(userId: number, id: string): string {
    const account = this.world.accounts.find(userId) as Account;
    if (this.isExcluded(account)) return blockMessage(account, 'deposit', 'claim rewards');
    const progress = this.find(userId, id);
    if (progress?.state === 'claimed') return 'You have had this reward already.';
    // The app only offers to claim completed missions. If one with a period is open again, a new day or month has
    // begun.
    return progress && !progress.plan.period ? 'This mission is not complete yet.' : 'This mission has ended.';
  }

  private plans(): MissionPlan[] {
    const { rewardRupees } = this.world.settings.find('address_mission') as { rewardRupees: number };
    return rewardRupees > 0 ? [...MISSIONS, addressMission(rewardRupees)] : MISSIONS;
  }

  private offered = (userId: number): MissionPlan[] =>
    this.isExcluded(this.world.accounts.find(userId) as Account) ? [] : this.plans();

  /** Blocked players have no missions: it may be the second account of somebody who has had the rewards already. */
  private isExcluded = (account: Account) => account.isInternal || blockFlags(account, 'deposit').isBlocked;

  private progressOf(userId: number, plan: MissionPlan): MissionProgress {
    const { clock, ledger } = this.world;
    const reference = referenceAt(plan, clock.now());
    const isClaimed = ledger.history(userId).some((entry) => entry.reference === reference);
    const done = Math.min(this.doneBy(userId, plan), plan.task.goal);
    return { plan, done, state: isClaimed ? 'claimed' : done >= plan.task.goal ? 'claimable' : 'open' };
  }

  private doneBy(userId: number, plan: MissionPlan): number {
    const { accounts, orders, referrals } = this.world;
    switch (plan.task.what) {
      case 'addCash':
        return rupees(orders.paidBy(userId).thisMonth);
      case 'play':
        return this.battlesOf(userId, plan).length;
      case 'playForCash':
        return this.battlesOf(userId, plan).filter(({ isForCash }) => isForCash).length;
      case 'inviteFriend':
        return referrals.invitedBy(userId, 'friend').length;
      case 'proveAddress':
        return accounts.find(userId)?.addressState ? 1 : 0;
      case 'openLink':
        return this.openedLinks.has(`${userId} ${plan.id}`) ? 1 : 0;
      default:
        return 0;
    }
  }

  private battlesOf(userId: number, plan: MissionPlan) {
    const currentPeriod = periodAt(plan, this.world.clock.now());
    return this.battles.filter((battle) => battle.userId === userId && periodAt(plan, battle.at) === currentPeriod);
  }

  private currentPeriodStart({ period }: MissionPlan): number {
    const now = this.world.clock.now();
    if (!period) return Number.NEGATIVE_INFINITY;
    return period === 'day' ? startOfDay(now) : startOfMonth(now);
  }
}

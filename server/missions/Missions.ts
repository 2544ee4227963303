import type { Account, Accounts } from '../accounts/accounts';
import { blockFlags, blockMessage } from '../accounts/moneyRefusal';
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

export interface MissionStand {
  plan: MissionPlan;
  state: MissionState;
  /** How much of the goal is reached. */
  done: number;
}

interface Ground {
  clock: Clock;
  accounts: Accounts;
  ledger: Ledger;
  finishedGames: FinishedGames;
  settings: Settings;
  orders: Orders;
  referrals: Referrals;
}

const FIRST_COMES: MissionState[] = ['claimable', 'open'];

const periodAt = ({ period }: MissionPlan, at: number) =>
  period === 'day' ? dayOf(at) : period === 'month' ? monthOf(at) : '';

const referenceAt = (plan: MissionPlan, at: number) => `mission ${plan.id} ${periodAt(plan, at)}`.trim();

/** What players can earn by what they do. Only the ledger knows what has been claimed. */
export class Missions {
  private readonly battles: { userId: number; at: number; isForCash: boolean }[] = [];
  private readonly openedLinks = new Set<string>();

  constructor(private readonly world: Ground) {
    world.settings.provide('address_mission', () => ({ rewardRupees: 10 }));
    world.finishedGames.onGameSettled(({ userId, kind, cashPaid }) => {
      if (kind === 'battle') this.battles.push({ userId, at: world.clock.now(), isForCash: cashPaid > 0 });
    });
  }

  /** What there is to do or to claim; what can be claimed comes first. */
  active(userId: number, isFreeApp = false): MissionStand[] {
    return this.offered(userId)
      .filter(({ isForCash }) => !isFreeApp || !isForCash)
      .map((plan) => this.standOf(userId, plan))
      .filter(({ state }) => state !== 'claimed')
      .toSorted((one, other) => FIRST_COMES.indexOf(one.state) - FIRST_COMES.indexOf(other.state));
  }

  /** The mission that rewards proving who one is, as long as the player can still do it. */
  identityMission = (userId: number, isFreeApp = false): MissionPlan | undefined =>
    this.active(userId, isFreeApp).find(({ plan, state }) => plan.task.what === 'proveAddress' && state === 'open')
      ?.plan;

  /** The rewards that were paid, the last one first. */
  claimed(userId: number): { plan?: MissionPlan; entry: LedgerEntry }[] {
    const plans = this.plans();
    return this.world.ledger
      .history(userId)
      .filter(({ reason }) => reason === MISSION_REWARD)
      .map((entry) => ({ entry, plan: plans.find(({ id }) => id === entry.reference.split(' ')[1]) }));
  }

  /** What has run out since the player joined, in the last day or month, without a claim. `at` is when it ended. */
  past(userId: number, isFreeApp = false): { plan: MissionPlan; at: number }[] {
    const history = this.world.ledger.history(userId);
    const joinedAt = history.at(-1)?.at ?? Number.POSITIVE_INFINITY;
    return this.offered(userId)
      .filter(({ isForCash }) => !isFreeApp || !isForCash)
      .flatMap((plan) => {
        const at = this.startOf(plan) - 1;
        const wasClaimed = history.some(({ reference }) => reference === referenceAt(plan, at));
        return at > joinedAt && !wasClaimed ? [{ plan, at }] : [];
      });
  }

  /** Of the missions as they run now, with their ids. */
  currentReferences = (userId: number): [reference: string, id: string][] =>
    this.offered(userId).map((plan) => [referenceAt(plan, this.world.clock.now()), plan.id]);

  find(userId: number, id: string): MissionStand | undefined {
    const plan = this.offered(userId).find((one) => one.id === id);
    return plan && this.standOf(userId, plan);
  }

  /** The player has followed the mission's link out of the app. */
  noteOpenedLink(userId: number, id: string) {
    if (this.find(userId, id)?.plan.task.what === 'openLink') this.openedLinks.add(`${userId} ${id}`);
  }

  /** Asked again, because the answer was lost, it pays nothing more. False when there is nothing to be had. */
  pay(userId: number, id: string): boolean {
    const stand = this.find(userId, id);
    if (!stand || stand.state === 'open') return false;
    if (stand.state === 'claimed') return true;
    return this.world.ledger.post({
      userId,
      purse: 'discountCredit',
      paise: inPaise(stand.plan.rewardRupees),
      reason: MISSION_REWARD,
      reference: referenceAt(stand.plan, this.world.clock.now()),
    });
  }

  /** Why there is no reward. The app offers to claim what is complete: if it no longer is, a new day or month has begun. */
  refusalOf(userId: number, id: string): string {
    const account = this.world.accounts.find(userId) as Account;
    if (this.isBarred(account)) return blockMessage(account, 'claim rewards');
    const stand = this.find(userId, id);
    if (stand?.state === 'claimed') return 'You have had this reward already.';
    return stand && !stand.plan.period ? 'This mission is not complete yet.' : 'This mission has ended.';
  }

  private plans(): MissionPlan[] {
    const { rewardRupees } = this.world.settings.find('address_mission') as { rewardRupees: number };
    return rewardRupees > 0 ? [...MISSIONS, addressMission(rewardRupees)] : MISSIONS;
  }

  private offered = (userId: number): MissionPlan[] =>
    this.isBarred(this.world.accounts.find(userId) as Account) ? [] : this.plans();

  /** Who is blocked earns nothing: it may be the second account of somebody who has had the rewards. */
  private isBarred = (account: Account) => account.isInternal || blockFlags(account, 'deposit').isBlocked;

  private standOf(userId: number, plan: MissionPlan): MissionStand {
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
        return referrals.broughtBy(userId, 'friend').length;
      case 'proveAddress':
        return accounts.find(userId)?.addressState ? 1 : 0;
      case 'openLink':
        return this.openedLinks.has(`${userId} ${plan.id}`) ? 1 : 0;
      default:
        return 0;
    }
  }

  private battlesOf(userId: number, plan: MissionPlan) {
    const now = periodAt(plan, this.world.clock.now());
    return this.battles.filter((battle) => battle.userId === userId && periodAt(plan, battle.at) === now);
  }

  private startOf({ period }: MissionPlan): number {
    const now = this.world.clock.now();
    if (!period) return Number.NEGATIVE_INFINITY;
    return period === 'day' ? startOfDay(now) : startOfMonth(now);
  }
}

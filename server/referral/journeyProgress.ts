import { inPaise, rupees } from '../ledger/ledger';
import { REFERRAL_REWARD } from '../ledger/reasons';
import type { World } from '../world';
import { type Journey, referenceOf } from './Journeys';
import { type ReferralRule, rewardsOf } from './rules';

export interface Task {
  id: number;
  rule: ReferralRule;
  state: 'COMPLETED' | 'ACTIVE' | 'LOCKED' | 'MISSED';
  /** The reward of the user who is viewing it, in rupees. */
  reward: number;
  doneAt?: number;
  /** The reference of the reward in the ledger. */
  reference: string;
}

export interface Progress {
  journey: Journey;
  /** True for the viewer's own journey, false for a friend's. */
  isOwn: boolean;
  state: 'COMPLETED' | 'EXPIRED' | 'ACTIVE';
  tasks: Task[];
  doneCount: number;
  /** Amounts in rupees. */
  earned: number;
  remaining: number;
}

const sumOf = (entries: { paise: number }[]) => rupees(entries.reduce((total, { paise }) => total + paise, 0));
const rewardOf = (tasks: Task[]) => tasks.reduce((total, { reward }) => total + reward, 0);

const rewardsFor = (world: World, userId: number) =>
  world.ledger.history(userId).filter(({ reason }) => reason === REFERRAL_REWARD);

export const earnedBy = (world: World, userId: number) => sumOf(rewardsFor(world, userId));

/** Returns the progress of the user's own journey and those of friends, newest first, with the user's rewards. */
export function journeyProgress(world: World, userId: number): Progress[] {
  const rewards = rewardsFor(world, userId);

  const progressOf = (journey: Journey): Progress => {
    const isOwn = journey.friendId === userId;
    const isOver = world.clock.now() >= journey.expiresAt;
    const rules = world.journeys.rulesFor(journey, userId);
    const doneCount = rules.filter(({ target }) => inPaise(target) <= journey.playedPaise).length;
    const stateAt = (at: number): Task['state'] => {
      if (at < doneCount) return 'COMPLETED';
      if (isOver) return 'MISSED';
      return at === doneCount ? 'ACTIVE' : 'LOCKED';
    };
    const tasks = rules.map((rule, at): Task => {
      const reference = referenceOf(journey, rule);
      const paid = rewards.filter((entry) => entry.reference === reference);
      const promised = rewardsOf(rule, isOwn ? 'referee' : 'referrer');
      const reward = sumOf(at < doneCount ? paid : promised);
      return { id: at + 1, rule, state: stateAt(at), reward, doneAt: paid[0]?.at, reference };
    });
    const running = isOver ? 'EXPIRED' : 'ACTIVE';
    return {
      journey,
      isOwn,
      state: doneCount === tasks.length ? 'COMPLETED' : running,
      tasks,
      doneCount,
      earned: rewardOf(tasks.slice(0, doneCount)),
      remaining: rewardOf(tasks.slice(doneCount)),
    };
  };
  return world.journeys.of(userId).map(progressOf);
}

export const lastRewardOf = (world: World, userId: number) => rewardsFor(world, userId)[0];

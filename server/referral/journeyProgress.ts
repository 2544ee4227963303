import { inPaise, rupees } from '../ledger/ledger';
import { REFERRAL_REWARD } from '../ledger/reasons';
import type { World } from '../world';
import { type Journey, referenceOf } from './Journeys';
import { type ReferralRule, rewardsOf } from './rules';

/** A target of a journey, as one of its two players sees it. */
export interface Task {
  id: number;
  rule: ReferralRule;
  state: 'COMPLETED' | 'ACTIVE' | 'LOCKED' | 'MISSED';
  /** The viewer's own reward, in rupees. */
  reward: number;
  doneAt?: number;
  /** The reference of the reward in the ledger. */
  reference: string;
}

/** A journey, as the friend or the inviter sees it ("the viewer"). */
export interface Progress {
  journey: Journey;
  /** True for the viewer's own journey, false for a friend's. */
  isOwn: boolean;
  state: 'COMPLETED' | 'EXPIRED' | 'ACTIVE';
  tasks: Task[];
  doneCount: number;
  /** The viewer's rewards so far, in rupees. */
  earned: number;
  /** The viewer's rewards for the other tasks, even if it is too late for them. */
  remaining: number;
}

const sumOf = (entries: { paise: number }[]) => rupees(entries.reduce((total, { paise }) => total + paise, 0));
const totalReward = (tasks: Task[]) => tasks.reduce((total, { reward }) => total + reward, 0);

/** Returns the user's referral rewards from the ledger, newest first. */
const rewardEntriesOf = (world: World, userId: number) =>
  world.ledger.history(userId).filter(({ reason }) => reason === REFERRAL_REWARD);

export const earnedBy = (world: World, userId: number) => sumOf(rewardEntriesOf(world, userId));

/** Returns the user's own journey and those of invited friends, newest first, with the user's rewards. */
export function journeyProgress(world: World, userId: number): Progress[] {
  const rewardEntries = rewardEntriesOf(world, userId);

  const progressOf = (journey: Journey): Progress => {
    const isOwn = journey.friendId === userId;
    const isOver = world.clock.now() >= journey.expiresAt;
    const rules = world.journeys.rulesFor(journey, userId);
    const doneCount = rules.filter(({ target }) => inPaise(target) <= journey.playedPaise).length;
    const stateOf = (index: number): Task['state'] => {
      if (index < doneCount) return 'COMPLETED';
      if (isOver) return 'MISSED';
      return index === doneCount ? 'ACTIVE' : 'LOCKED';
    };
    const tasks = rules.map((rule, index): Task => {
      const reference = referenceOf(journey, rule);
      const paid = rewardEntries.filter((entry) => entry.reference === reference);
      const promised = rewardsOf(rule, isOwn ? 'referee' : 'referrer');
      const reward = sumOf(index < doneCount ? paid : promised);
      return { id: index + 1, rule, state: stateOf(index), reward, doneAt: paid[0]?.at, reference };
    });
    const unfinishedState = isOver ? 'EXPIRED' : 'ACTIVE';
    return {
      journey,
      isOwn,
      state: doneCount === tasks.length ? 'COMPLETED' : unfinishedState,
      tasks,
      doneCount,
      earned: totalReward(tasks.slice(0, doneCount)),
      remaining: totalReward(tasks.slice(doneCount)),
    };
  };
  return world.journeys.of(userId).map(progressOf);
}

export const lastRewardOf = (world: World, userId: number) => rewardEntriesOf(world, userId)[0];

import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { absoluteUrl } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import type { Journey } from './Journeys';
import { earnedBy, journeyProgress, lastRewardOf, type Progress, type Task } from './journeyProgress';

const RECENT_FRIENDS = 10;
const BRAND = 'Zave Quorvane';
/** The text and the target of a button that opens the lobby. */
const PLAY_BUTTON = { btnLabel: 'Play Now', btnAct: 'Lobby' };

/** Formats an amount in rupees, as "1,000" or "12.5". */
const amountText = (amount: number) => amount.toLocaleString('en-IN');
const titleOf = ({ rule }: Task) => `Cash battles worth ₹${amountText(rule.target)}`;
const playedText = ({ playedPaise }: Journey, { rule }: Task) =>
  `₹${amountText(rupees(playedPaise))} of ₹${amountText(rule.target)} played`;
const totalsOf = ({ earned, remaining }: Progress) => ({ rwrdAmnt: earned, rmngAmnt: remaining });

/**
 * Returns functions that build the responses for the refer-and-earn screen. The app fixes the short names of the
 * fields: `cId` is the friend and `pId` the inviter, `sts` is a state, `totMS` and `rmngMS` count tasks ("milestones"),
 * and `rwrdAmnt` and `rmngAmnt` are the rewards that were earned, and those that were missed or are still open.
 */
export function journeyRecords(world: World, userId: number, origin: string) {
  const { accounts, ledger, referrals } = world;
  const account = accounts.find(userId) as Account;
  const allProgress = journeyProgress(world, userId);
  const { isBlocked: blocked, showKyc } = blockFlags(account, 'deposit');
  /** The app shows "#dc#" as the coin of the discount credits. */
  const rewardText = (amount: number) =>
    ledger.walletSwitchOf(userId) ? `${amountText(amount)} #dc#` : `₹${amountText(amount)}`;

  const inviterName = ({ inviterId }: Journey) =>
    inviterId === undefined ? BRAND : (accounts.find(inviterId)?.displayName ?? BRAND);

  /** Friends are shown by their mobile number, because reminders are sent to it. */
  const personOf = ({ journey, isOwn }: Progress) => {
    const friend = accounts.find(journey.friendId) as Account;
    return {
      id: journey.id,
      cId: journey.friendId,
      pId: journey.inviterId ?? 0,
      img: absoluteUrl(friend.picture, origin),
      display: isOwn ? friend.displayName : friend.mobile,
      jndTS: journey.joinedAt,
      ...(isOwn && { refBy: inviterName(journey) }),
    };
  };

  const journeyRecord = (progress: Progress) => {
    const { journey, tasks, doneCount } = progress;
    const current = tasks.find(({ state }) => state === 'ACTIVE');
    const desc = current && playedText(journey, current);
    return {
      ...personOf(progress),
      expiry: journey.expiresAt,
      totMS: tasks.length,
      rmngMS: tasks.length - doneCount,
      ...(current && { actv: { title: titleOf(current), desc, erndRwrd: totalsOf(progress), ...PLAY_BUTTON } }),
    };
  };

  const finishedRecord = (progress: Progress) => {
    const { isOwn, state, tasks, doneCount, earned, remaining } = progress;
    return {
      ...personOf(progress),
      self: isOwn,
      sts: state === 'EXPIRED' && earned > 0 ? 'PARTIAL' : state,
      msg1: earned > 0 ? `Earned ${rewardText(earned)}` : `Missed ${rewardText(remaining)}`,
      msg2: `${doneCount} of ${tasks.length} tasks done`,
    };
  };

  const lastReward = () => {
    const reference = lastRewardOf(world, userId)?.reference;
    const isLastReward = (task: Task) => task.reference === reference;
    const progress = allProgress.find(({ tasks }) => tasks.some(isLastReward));
    const task = progress?.tasks.find(isLastReward);
    if (!progress || !task) return undefined;
    const msg1 = `You won ${rewardText(task.reward)}`;
    return { ...personOf(progress), self: progress.isOwn, msg1, msg2: titleOf(task) };
  };

  return {
    summary: () => ({
      totRef: referrals.invitedBy(userId, 'friend').length,
      totErn: earnedBy(world, userId),
      code: referrals.codeOf(userId),
      rcntJnd: allProgress
        .filter(({ isOwn }) => !isOwn)
        .slice(0, RECENT_FRIENDS)
        .map(personOf),
      lastRwrd: lastReward(),
      blocked,
      showKyc,
    }),

    activities: () => {
      const running = allProgress.filter(({ state }) => state === 'ACTIVE');
      const own = running.find(({ isOwn }) => isOwn);
      const friends = running.filter(({ isOwn }) => !isOwn);
      return {
        pndRwrd: friends.reduce((total, { remaining }) => total + remaining, 0),
        actvRefCnt: friends.length,
        myActv: own && journeyRecord(own),
        frndAct: { list: friends.map(journeyRecord) },
        cmpltdAct: { list: allProgress.filter(({ state }) => state !== 'ACTIVE').map(finishedRecord) },
        blocked,
        showKyc,
      };
    },

    /** Returns undefined if the user is neither the friend nor the inviter. */
    details: (id: number) => {
      const progress = allProgress.find(({ journey }) => journey.id === id);
      if (!progress) return undefined;
      return {
        sts: progress.state,
        self: progress.isOwn,
        erndRwrd: totalsOf(progress),
        activity: journeyRecord(progress),
        tasks: progress.tasks.map((task) => ({
          id: task.id,
          sts: task.state,
          title: titleOf(task),
          desc: task.state === 'ACTIVE' ? playedText(progress.journey, task) : '',
          rwrdAmnt: task.reward,
          doneTS: task.doneAt,
          ...(task.state === 'ACTIVE' && PLAY_BUTTON),
        })),
      };
    },
  };
}

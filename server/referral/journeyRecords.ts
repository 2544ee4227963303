import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { addressAt } from '../http/originOf';
import { inPaise, rupees } from '../ledger/ledger';
import { REFERRAL_REWARD } from '../ledger/reasons';
import type { World } from '../world';
import { type Journey, referenceOf } from './Journeys';
import { type ReferralRule, rewardsOf } from './rules';

const RECENT_FRIENDS = 10;
const HOUSE = 'Zave Quorvane';
/** The screen where battles are joined. */
const LOBBY = 'Lobby';

type TaskState = 'COMPLETED' | 'ACTIVE' | 'LOCKED' | 'MISSED';

interface Task {
  id: number;
  rule: ReferralRule;
  state: TaskState;
  /** For the viewer, in rupees. */
  reward: number;
  doneAt?: number;
}

/** Whole rupees need no paise. */
const amountText = (amount: number) => amount.toLocaleString('en-IN');

/** A user's own journey and those of friends, told as the user sees them: with rewards of the user's own. */
export function journeyRecords(world: World, userId: number, origin: string) {
  const { accounts, clock, journeys, ledger, referrals } = world;
  const account = accounts.find(userId) as Account;
  const rewards = ledger.history(userId).filter(({ reason }) => reason === REFERRAL_REWARD);
  const sum = (entries: typeof rewards) => rupees(entries.reduce((total, { paise }) => total + paise, 0));
  const words = (amount: number) =>
    ledger.walletSwitchOf(userId) ? `${amountText(amount)} #dc#` : `₹${amountText(amount)}`;

  const isOwn = ({ friendId }: Journey) => friendId === userId;
  const isOver = ({ expiresAt }: Journey) => clock.now() >= expiresAt;

  const tasksOf = (journey: Journey): Task[] => {
    const rules = journeys.rulesFor(journey, userId);
    const firstOpen = rules.findIndex(({ target }) => inPaise(target) > journey.playedPaise);
    return rules.map((rule, at) => {
      const isDone = firstOpen < 0 || at < firstOpen;
      const paid = rewards.filter(({ reference }) => reference === referenceOf(journey, rule));
      const promised = rewardsOf(rule, isOwn(journey) ? 'referee' : 'referrer');
      const openState = at === firstOpen ? 'ACTIVE' : 'LOCKED';
      const undone = isOver(journey) ? 'MISSED' : openState;
      return {
        id: at + 1,
        rule,
        state: isDone ? 'COMPLETED' : undone,
        reward: isDone ? sum(paid) : rupees(promised.reduce((total, { paise }) => total + paise, 0)),
        doneAt: paid[0]?.at,
      };
    });
  };

  const totalsOf = (tasks: Task[]) => {
    const total = (isDone: boolean) =>
      tasks.reduce((all, { state, reward }) => ((state === 'COMPLETED') === isDone ? all + reward : all), 0);
    return { rwrdAmnt: total(true), rmngAmnt: total(false) };
  };

  const inviterName = ({ inviterId }: Journey) =>
    inviterId === undefined ? HOUSE : (accounts.find(inviterId)?.displayName ?? HOUSE);

  /** Friends are known by their number: a reminder goes there. */
  const personOf = (journey: Journey) => {
    const friend = accounts.find(journey.friendId) as Account;
    return {
      id: journey.id,
      cId: journey.friendId,
      pId: journey.inviterId ?? 0,
      img: addressAt(friend.picture, origin),
      display: isOwn(journey) ? friend.displayName : friend.mobile,
      jndTS: journey.joinedAt,
      ...(isOwn(journey) && { refBy: inviterName(journey) }),
    };
  };

  const entryOf = (journey: Journey) => {
    const tasks = tasksOf(journey);
    const current = tasks.find(({ state }) => state === 'ACTIVE');
    return {
      ...personOf(journey),
      expiry: journey.expiresAt,
      totMS: tasks.length,
      rmngMS: tasks.filter(({ state }) => state !== 'COMPLETED').length,
      ...(current && {
        actv: {
          title: taskTitle(current.rule),
          desc: `₹${amountText(rupees(journey.playedPaise))} of ₹${amountText(current.rule.target)} played`,
          erndRwrd: totalsOf(tasks),
          btnLabel: 'Play Now',
          btnAct: LOBBY,
        },
      }),
    };
  };

  const finishedOf = (journey: Journey) => {
    const tasks = tasksOf(journey);
    const done = tasks.filter(({ state }) => state === 'COMPLETED').length;
    const { rwrdAmnt, rmngAmnt } = totalsOf(tasks);
    const partly = rwrdAmnt > 0 ? 'PARTIAL' : 'EXPIRED';
    return {
      ...personOf(journey),
      self: isOwn(journey),
      sts: done === tasks.length ? 'COMPLETED' : partly,
      msg1: rwrdAmnt > 0 ? `Earned ${words(rwrdAmnt)}` : `Missed ${words(rmngAmnt)}`,
      msg2: `${done} of ${tasks.length} tasks done`,
    };
  };

  const isFinished = (journey: Journey) =>
    isOver(journey) || tasksOf(journey).every(({ state }) => state === 'COMPLETED');

  const lastReward = () => {
    const [last] = rewards;
    const journey = journeys.of(userId).find(({ friendId }) => last?.reference.startsWith(`referral ${friendId} `));
    const task = journey && tasksOf(journey).find(({ rule }) => referenceOf(journey, rule) === last?.reference);
    if (!journey || !task) return undefined;
    return {
      ...personOf(journey),
      self: isOwn(journey),
      msg1: `You won ${words(task.reward)}`,
      msg2: taskTitle(task.rule),
    };
  };

  const flags = () => {
    const { isBlocked: blocked, showKyc } = blockFlags(account, 'deposit');
    return { blocked, showKyc };
  };

  return {
    summary: () => ({
      totRef: referrals.broughtBy(userId, 'friend').length,
      totErn: sum(rewards),
      code: referrals.codeOf(userId),
      rcntJnd: journeys
        .of(userId)
        .filter((journey) => !isOwn(journey))
        .slice(0, RECENT_FRIENDS)
        .map(personOf),
      lastRwrd: lastReward(),
      ...flags(),
    }),

    activities: () => {
      const all = journeys.of(userId);
      const running = all.filter((journey) => !isFinished(journey));
      const own = running.find(isOwn);
      const friends = running.filter((journey) => !isOwn(journey));
      return {
        pndRwrd: friends.reduce((total, journey) => total + totalsOf(tasksOf(journey)).rmngAmnt, 0),
        actvRefCnt: friends.length,
        myActv: own && entryOf(own),
        frndAct: { list: friends.map(entryOf) },
        cmpltdAct: { list: all.filter(isFinished).map(finishedOf) },
        ...flags(),
      };
    },

    /** Undefined for somebody else's journey. */
    details: (id: number) => {
      const journey = journeys.of(userId).find((one) => one.id === id);
      if (!journey) return undefined;
      const tasks = tasksOf(journey);
      const running = isOver(journey) ? 'EXPIRED' : 'ACTIVE';
      return {
        sts: tasks.every(({ state }) => state === 'COMPLETED') ? 'COMPLETED' : running,
        self: isOwn(journey),
        erndRwrd: totalsOf(tasks),
        activity: entryOf(journey),
        tasks: tasks.map(({ id: taskId, rule, state, reward, doneAt }) => ({
          id: taskId,
          sts: state,
          title: taskTitle(rule),
          desc:
            state === 'ACTIVE'
              ? `₹${amountText(rupees(journey.playedPaise))} of ₹${amountText(rule.target)} played`
              : '',
          rwrdAmnt: reward,
          doneTS: doneAt,
          ...(state === 'ACTIVE' && { btnLabel: 'Play Now', btnAct: LOBBY }),
        })),
      };
    },
  };
}

const taskTitle = ({ target }: ReferralRule) => `Cash battles worth ₹${amountText(target)}`;

import { endOfMonth, startOfDay } from '../indianTime';
import { rupees } from '../ledger/ledger';
import { MIN_DEPOSIT } from '../payments/depositLimits';
import type { World } from '../world';
import type { MissionProgress } from './Missions';
import type { MissionPlan } from './missionTable';

// Missions in the format that the app reads. In texts, the app replaces "#dc#" with the coin symbol of discount
// credits.

/** The values of `cType`: whether the app shows a progress bar. */
const WITHOUT_PROGRESS = 1;
const WITH_PROGRESS = 3;
const DAY_MS = 86_400_000;

const CLAIMED_ONCE = 'Each reward can be claimed once, before its mission ends.';
const CREDIT_TERMS = [
  'Discount Credits lower the entry fee of battles and tournaments that accept them.',
  'They cannot be withdrawn.',
  CLAIMED_ONCE,
];
const BONUS_TERMS = [
  'A bonus pays a part of the entry fee of battles and tournaments that accept it.',
  'It cannot be withdrawn.',
  CLAIMED_ONCE,
];

const rewardText = (balanceType: string, amount: number) =>
  balanceType === 'discountCredit' ? `#dc#${amount}` : `₹${amount} bonus`;

/** Returns the reward as text. The classic wallet is credited with a bonus, the GST wallet with discount credits. */
export const rewardOf = (world: World, userId: number, { rewardRupees }: MissionPlan) =>
  rewardText(world.ledger.shownBalanceType(userId, 'discountCredit'), rewardRupees);

function commonFields(
  world: World,
  userId: number,
  plan: MissionPlan,
  origin: string,
  balanceType = world.ledger.shownBalanceType(userId, 'discountCredit'),
) {
  const { id, name, description, category, picture } = plan;
  return {
    id,
    missionId: `M${id}`,
    mName: name(rewardText(balanceType, plan.rewardRupees)),
    desc: description,
    cNm: category,
    imgScr: `${origin}/files/appImages/${picture}.webp`,
    cType: WITHOUT_PROGRESS,
    tnc: balanceType === 'discountCredit' ? CREDIT_TERMS : BONUS_TERMS,
  };
}

/** Returns the fields of the progress bar. A mission with a single step has none. */
function progressFields({ plan: { task }, done }: MissionProgress) {
  const { what, goal } = task;
  if (goal < 2) return undefined;
  const [shortText, fullText] =
    what === 'addCash'
      ? [`₹${done}/${goal}`, `₹${done} of ₹${goal} added`]
      : [`${done}/${goal}`, `${done} of ${goal} battles`];
  return { cType: WITH_PROGRESS, comPtg: Math.floor((done / goal) * 100), prgTxt: shortText, rtext: fullText };
}

const endOf = ({ period }: MissionPlan, now: number) =>
  period === 'day' ? startOfDay(now) + DAY_MS - 1 : period === 'month' ? endOfMonth(now) : undefined;

export function activeRecord(world: World, userId: number, progress: MissionProgress, origin: string) {
  const { plan, state, done } = progress;
  const isClaimable = state === 'claimable';
  return {
    ...commonFields(world, userId, plan, origin),
    expired: false,
    expiry: endOf(plan, world.clock.now()),
    isClaimBtn: isClaimable,
    isClaim: isClaimable,
    btnTxt: plan.button ?? '',
    redirect: plan.redirect ?? '',
    dl: plan.link ?? '',
    params: {
      ...(plan.task.what === 'addCash' && {
        amtRequired: Math.max(Math.ceil(plan.task.goal - done), rupees(MIN_DEPOSIT)),
      }),
      ...(plan.task.what === 'openLink' && { link: `${origin}/help` }),
    },
    ...progressFields(progress),
    // A complete mission has no progress bar: next to the claim button there is only room for the reward.
    ...(isClaimable && { cType: WITHOUT_PROGRESS }),
  };
}

export const claimedRecords = (world: World, userId: number, origin: string) =>
  world.missions.claimed(userId).map(({ plan, entry: { reference, balanceType, paise, at } }) => ({
    ...(plan && commonFields(world, userId, plan, origin, balanceType)),
    id: reference.replace('mission ', ''),
    mName: plan?.category ?? 'Mission',
    rewardTxt: `You earned ${rewardText(balanceType, rupees(paise))}`,
    txt: `Claimed on ${new Date(at).toLocaleDateString('en-IN', { day: 'numeric', month: 'short', timeZone: 'Asia/Kolkata' })}`,
  }));

export const pastRecords = (world: World, userId: number, origin: string, isFreeApp: boolean) =>
  world.missions.past(userId, isFreeApp).map(({ plan, endedAt }) => {
    const record = commonFields(world, userId, plan, origin);
    return { ...record, id: `${plan.id} ${endedAt}`, expMsg: record.mName, expired: true, expiry: endedAt };
  });

import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { endOfMonth, monthOf } from '../indianTime';
import { inPaise, rupees } from '../ledger/ledger';
import { MISSION_REWARD } from '../ledger/reasons';
import type { World } from '../world';

/** The pages that have missions. */
const ADD_CASH = 8;
const ADDRESS = 12;
const WITH_PROGRESS = 3;
const WITHOUT_PROGRESS = 1;

interface Mission {
  id: string;
  name: (reward: string) => string;
  description: string;
  picture: string;
  rewardRupees: number;
  /** Of add cash when not said. */
  page?: typeof ADDRESS;
  /** What has to be added within a month. Each month it begins anew. */
  addRupees?: number;
  /** The reward has come by itself, with the welcome money. */
  isPaidAtSignUp?: boolean;
}

const MISSIONS: Mission[] = [
  {
    id: '801',
    name: (reward) => `Welcome gift: ${reward}`,
    description: 'A little something for your first battles.',
    picture: 'missionGift',
    rewardRupees: 10,
  },
  {
    id: '802',
    name: (reward) => `Add ₹500, get ${reward}`,
    description: 'Add ₹500 to your wallet this month, at once or in steps.',
    picture: 'missionCash',
    rewardRupees: 25,
    addRupees: 500,
  },
  {
    id: '803',
    name: () => 'Join Zave Quorvane',
    description: 'You are here! Your ₹25 Extra Cash came with your account.',
    picture: 'missionJoin',
    rewardRupees: 25,
    isPaidAtSignUp: true,
  },
];

/** Runs only while the setting "address_mission" names a reward. */
function addressMissions({ settings }: World): Mission[] {
  const { rewardRupees } = settings.find('address_mission') as { rewardRupees: number };
  const name = (reward: string) => `Prove your address, get ${reward}`;
  const description = 'Verify your Aadhaar card or your voter ID.';
  return rewardRupees > 0
    ? [{ id: '1201', page: ADDRESS, name, description, picture: 'missionGift', rewardRupees }]
    : [];
}

const TERMS = [
  'Discount Credits lower the entry fee of battles and tournaments that accept them.',
  'They cannot be withdrawn.',
  'Each reward can be claimed once.',
];

type State = 'open' | 'claimable' | 'claimed';
const FIRST_COMES: State[] = ['claimable', 'open', 'claimed'];

/** Nobody earns by deposits that are blocked. */
function missionsOf(world: World, userId: number): Mission[] {
  const account = world.accounts.find(userId) as Account;
  const ofAddCash = account.isInternal || account.blockedFlows.includes('deposit') ? [] : MISSIONS;
  return [...ofAddCash, ...addressMissions(world)];
}

const referenceOf = ({ id, addRupees }: Mission, now: number) =>
  addRupees ? `mission ${id} ${monthOf(now)}` : `mission ${id}`;

/** The ledger itself knows what has been claimed. */
function stateOf({ accounts, clock, ledger, orders }: World, userId: number, mission: Mission): State {
  const reference = referenceOf(mission, clock.now());
  if (mission.isPaidAtSignUp || ledger.history(userId).some((entry) => entry.reference === reference)) return 'claimed';
  if (mission.page === ADDRESS) return accounts.find(userId)?.addressState ? 'claimable' : 'open';
  return rupees(orders.paidBy(userId).thisMonth) >= (mission.addRupees ?? 0) ? 'claimable' : 'open';
}

function progressOf({ clock, orders }: World, userId: number, addRupees: number) {
  const added = Math.min(rupees(orders.paidBy(userId).thisMonth), addRupees);
  return {
    cType: WITH_PROGRESS,
    comPtg: Math.floor((added / addRupees) * 100),
    prgTxt: `₹${added}/${addRupees}`,
    rtext: `₹${added} of ₹${addRupees} added`,
    btnTxt: 'Add Cash',
    redirect: 'AddCash',
    params: { amtRequired: Math.ceil(addRupees - added) },
    expiry: endOfMonth(clock.now()),
  };
}

/** A wallet that knows no credits is given a bonus instead. */
const knowsCredits = ({ accounts }: World, userId: number) => accounts.find(userId)?.walletSwitch !== false;

/** The reward as the player reads it. */
const wordsFor = (world: World, userId: number, { rewardRupees }: Mission) =>
  knowsCredits(world, userId) ? `#dc#${rewardRupees}` : `₹${rewardRupees} bonus`;

function told(world: World, userId: number, mission: Mission, origin: string) {
  const { id, name, description, picture, addRupees, page } = mission;
  const state = stateOf(world, userId, mission);
  return {
    id,
    missionId: `M${id}`,
    mName: name(wordsFor(world, userId, mission)),
    desc: description,
    cNm: page === ADDRESS ? 'Address' : 'Add Cash',
    imgScr: `${origin}/files/appImages/${picture}.webp`,
    cType: WITHOUT_PROGRESS,
    expired: false,
    isClaimBtn: state === 'claimable',
    isClaim: state === 'claimable',
    tnc: TERMS,
    ...(addRupees && progressOf(world, userId, addRupees)),
    // What is done needs no bar: beside the button there is room for the reward alone.
    ...(state === 'claimable' && { cType: WITHOUT_PROGRESS }),
    ...(state === 'claimed' && { cType: WITH_PROGRESS, comPtg: 100, prgTxt: 'Done', rtext: 'Done', btnTxt: '' }),
  };
}

/** What there is to be earned on a page. */
export function missionsFor(world: World, userId: number, category: number, origin: string) {
  const place = (mission: Mission) => FIRST_COMES.indexOf(stateOf(world, userId, mission));
  const missions = missionsOf(world, userId).filter(({ page = ADD_CASH }) => page === category);
  const list = missions.toSorted((one, other) => place(one) - place(other));
  const { isBlocked: blocked, showKyc } = blockFlags(world.accounts.find(userId) as Account, 'deposit');
  return { list: list.map((mission) => told(world, userId, mission, origin)), blocked, showKyc };
}

/** Undefined while there is nothing to be claimed. */
function earnedMission(world: World, userId: number, id: string): Mission | undefined {
  const mission = missionsOf(world, userId).find((one) => one.id === id && !one.isPaidAtSignUp);
  return mission && stateOf(world, userId, mission) !== 'open' ? mission : undefined;
}

/** In words. */
export function rewardOf(world: World, userId: number, id: string): string | undefined {
  const mission = earnedMission(world, userId, id);
  return mission && wordsFor(world, userId, mission);
}

/** Asked again, because the answer was lost, it pays nothing more. False when there is nothing to be had. */
export function payReward(world: World, userId: number, id: string): boolean {
  const mission = earnedMission(world, userId, id);
  if (!mission) return false;
  if (stateOf(world, userId, mission) === 'claimed') return true;
  const purse = knowsCredits(world, userId) ? 'discountCredit' : 'bonus';
  const reference = referenceOf(mission, world.clock.now());
  return world.ledger.post({ userId, purse, paise: inPaise(mission.rewardRupees), reason: MISSION_REWARD, reference });
}

import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';

/** Texts for the player may contain "#dc#", which is replaced by the coin of the discount credits. */
const MISSION = {
  id: '',
  /** The title, and what the player has to do. */
  mName: '',
  desc: '',
  /** The name of its category. */
  cNm: '',
  cType: 0,
  /** The progress in per cent, and as a text: short and full. */
  comPtg: 0,
  prgTxt: '',
  rtext: '',
  btnTxt: '',
  /** The reward can be claimed if both are true. */
  isClaimBtn: true,
  isClaim: true,
  /** In milliseconds. */
  expiry: 0,
  expired: true,
  imgScr: '',
  /** The titles after the mission was completed or has expired. */
  rewardTxt: '',
  expMsg: '',
  /** Replaces the expiry once the mission is completed. */
  txt: '',
  tnc: [''],
  /** Where the button leads. The path of a link (`dl`) takes precedence over the name of a screen (`redirect`). */
  redirect: '',
  dl: '',
  params: { amtRequired: 0, link: '' },
};

/** Missions without an ID can't be claimed, and those without a title say nothing, so both are left out. */
export type Mission = ValidFields<typeof MISSION> & { id: string; mName: string; told: ServerIds };

/** The IDs exactly as the service sent them, perhaps as numbers, because it expects them back unchanged. */
interface ServerIds {
  id?: number | string;
  missionId?: number | string;
}

export const MISSION_TYPE = { WITH_PROGRESS: 3 } as const;

/** The mission service's numbers for the pages that have their own missions. "Casual" is the lobby. */
export const MISSION_CATEGORY = { Casual: 6, InviteFriends: 7, AddCash: 8, AddressVerification: 12 } as const;
export type MissionCategory = keyof typeof MISSION_CATEGORY;

/** All pages that show missions. Each is notified when one of them may have changed. */
export const MISSION_PAGES = [
  'Missions',
  'EarnCash',
  'MissionDetails',
  'KycUpdate',
  ...(Object.keys(MISSION_CATEGORY) as MissionCategory[]),
] as const;
export type MissionPage = (typeof MISSION_PAGES)[number];

/** The lists that a mission can be in. */
export const MISSION_STATUS = { ACTIVE: 0, COMPLETED: 1, EXPIRED: 2 } as const;
export type MissionStatus = (typeof MISSION_STATUS)[keyof typeof MISSION_STATUS];

/** Rakeback missions are those of poker. */
export const MissionExTypes = { DEFAULT: 2, RAKEBACK: 3 } as const;
export type MissionExType = (typeof MissionExTypes)[keyof typeof MissionExTypes];

const isMission = (record: Partial<Mission>): record is Mission => Boolean(record.id && record.mName);

function missionIn(record: ServerIds): Partial<Mission> {
  const mission = validFields(MISSION, record) ?? {};
  const { id, missionId } = record;
  // A finished mission may only have its later title.
  return { ...mission, mName: mission.mName || mission.rewardTxt || mission.expMsg, told: { id, missionId } };
}

export function missionsIn(list: unknown): Mission[] {
  const missions = validRecords(list as ServerIds[])
    .map(missionIn)
    .filter(isMission);
  return [...new Map(missions.map((mission) => [mission.id, mission])).values()];
}

export const isClaimable = ({ isClaimBtn, isClaim }: Mission) => isClaimBtn === true && isClaim === true;

/** Returns a number from 0 to 1, or undefined if the mission has no progress. */
export const progressOf = ({ cType, comPtg = 0 }: Mission) =>
  cType === MISSION_TYPE.WITH_PROGRESS ? Math.min(Math.max(comPtg / 100, 0), 1) : undefined;

/** For places that can't show the coin, and for screen readers. */
export const plainText = (text = '') => text.replaceAll('#dc#', '');

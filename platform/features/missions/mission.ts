import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';

/** The server's fields, with sample values for `validFields`. In texts, "#dc#" is the coin of the discount credits. */
const MISSION = {
  id: '',
  /** The title, and what the player has to do. */
  mName: '',
  desc: '',
  /** The name of its category, shown above the title. */
  cNm: '',
  /** A `MISSION_TYPE`, or another number for a mission without a progress bar. */
  cType: 0,
  /** The progress in per cent, and as a text: short and full. */
  comPtg: 0,
  prgTxt: '',
  rtext: '',
  /** The text of the button that opens the mission's target. */
  btnTxt: '',
  /** The reward can be claimed if both are true. */
  isClaimBtn: true,
  isClaim: true,
  /** In epoch milliseconds. */
  expiry: 0,
  expired: true,
  /** The URL of its picture. */
  imgScr: '',
  /** The titles after the mission was completed or has expired. */
  rewardTxt: '',
  expMsg: '',
  /** When the reward was claimed, as a text. Replaces the expiry of a completed mission. */
  txt: '',
  /** Terms and conditions. */
  tnc: [''],
  /** The button's target: the name of a screen (`redirect`) or, with precedence, the path of a deep link (`dl`). */
  redirect: '',
  dl: '',
  /** For the target: the amount to deposit or withdraw, and the URL of a page outside the app. */
  params: { amtRequired: 0, link: '' },
};

/** Missions without an ID can't be claimed, and those without a title say nothing, so both are left out. */
export type Mission = ValidFields<typeof MISSION> & { id: string; mName: string; serverIds: ServerIds };

/** The IDs exactly as the server sent them, perhaps as numbers, because it expects them back unchanged. */
interface ServerIds {
  id?: number | string;
  missionId?: number | string;
}

export const MISSION_TYPE = { WITH_PROGRESS: 3 } as const;

/** The mission service's numbers for the pages that have their own missions. "Casual" is the lobby. */
export const MISSION_CATEGORY = { Casual: 6, InviteFriends: 7, AddCash: 8, AddressVerification: 12 } as const;
export type MissionCategory = keyof typeof MISSION_CATEGORY;

/** All pages that show missions, as named in analytics. "KycUpdate" is the address verification within KYC. */
export const MISSION_PAGES = [
  'Missions',
  'EarnCash',
  'MissionDetails',
  'KycUpdate',
  ...(Object.keys(MISSION_CATEGORY) as MissionCategory[]),
] as const;
export type MissionPage = (typeof MISSION_PAGES)[number];

/** The three lists of missions. A completed mission is one whose reward has been claimed. */
export const MISSION_STATUS = { ACTIVE: 0, COMPLETED: 1, EXPIRED: 2 } as const;
export type MissionStatus = (typeof MISSION_STATUS)[keyof typeof MISSION_STATUS];

/** The server's numbers for this game's missions, and for those of poker. */
export const MissionExTypes = { DEFAULT: 2, RAKEBACK: 3 } as const;
export type MissionExType = (typeof MissionExTypes)[keyof typeof MissionExTypes];

const isMission = (record: Partial<Mission>): record is Mission => Boolean(record.id && record.mName);

function missionFrom(record: ServerIds): Partial<Mission> {
  const mission = validFields(MISSION, record) ?? {};
  const { id, missionId } = record;
  // A completed or expired mission may only have the title for that state.
  return { ...mission, mName: mission.mName || mission.rewardTxt || mission.expMsg, serverIds: { id, missionId } };
}

/** Returns the valid missions of a list. If two have the same ID, only the later one is kept. */
export function missionsIn(list: unknown): Mission[] {
  const missions = validRecords(list as ServerIds[])
    .map(missionFrom)
    .filter(isMission);
  return [...new Map(missions.map((mission) => [mission.id, mission])).values()];
}

export const isClaimable = ({ isClaimBtn, isClaim }: Mission) => isClaimBtn === true && isClaim === true;

/** Returns a number from 0 to 1, or undefined if the mission has no progress. */
export const progressOf = ({ cType, comPtg = 0 }: Mission) =>
  cType === MISSION_TYPE.WITH_PROGRESS ? Math.min(Math.max(comPtg / 100, 0), 1) : undefined;

/** Names the coin for screen readers: "get #dc#25" and "get 25 #dc#" become "get 25 discount credits". */
export const spokenText = (text = '') =>
  text.replace(/#dc# ?([\d,.]*\d)/g, '$1 #dc#').replaceAll('#dc#', 'discount credits');

/** Removes the coin from a text, for components that can't show it. */
export const plainText = (text = '') => text.replaceAll('#dc#', '');

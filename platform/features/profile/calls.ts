import { get } from '@/platform/core/http/ApiCall';
import { isNo } from '@/platform/core/http/verdictOn';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';

/** `battle` counts all games, `winning` is in rupees. The zeros only tell `validFields` that these are numbers. */
const TOTAL = { battle: 0, winning: 0, battleWon: 0 };
export type GameTotal = ValidFields<typeof TOTAL>;
/** By the name of the game or variant. */
export type GameTotals = Record<string, GameTotal>;

/** The totals of everything other than games. Earnings are in rupees. The zeros replace missing values. */
const SECTIONS = {
  Vellion: { followers: 0, earning: 0 },
  /** `count`: promo codes used. */
  Cashback: { count: 0, earning: 0 },
  Referrals: { count: 0, earning: 0 },
  /** `claimed` and `unclaimed`: numbers of rewards. */
  Mission: { claimed: 0, earnings: 0, unclaimed: 0 },
};
export type UserSummary = Partial<typeof SECTIONS>;
export interface TotalSummary {
  userSummary: UserSummary;
  gameSummary: GameTotals;
  totalSummary: GameTotal;
}

/** The summaries are in the body itself, perhaps next to the usual fields (`status`, `headers`, `data`). */
async function getBody(path: string): Promise<Record<string, unknown> | undefined> {
  const reply = await get({ url: `${baseUrl()}${path}`, onlyReads: true });
  // A successful response may lack the success flag.
  if (!reply.success || isNo(reply.body.status?.success)) return undefined;
  return isRecord(reply.body) ? reply.body : undefined;
}

const recordsOf = (value: unknown) =>
  Object.entries(isRecord(value) ? value : {}).filter(([, entry]) => isRecord(entry));

/** Returns the totals of the games or variants in a response, in the same order. */
const totalsIn = (value: unknown): GameTotals =>
  Object.fromEntries(recordsOf(value).map(([name, total]) => [name, validFields(TOTAL, total) ?? {}]));

/** Returns the sections that have any fields in the response. Null values count as 0. */
function sectionsIn(value: unknown): UserSummary {
  const received = Object.fromEntries(
    recordsOf(value).filter(([, section]) => Object.keys(section as object).length > 0),
  );
  const sections = Object.entries(SECTIONS).filter(([name]) => received[name]);
  return Object.fromEntries(
    sections.map(([name, model]) => [name, { ...model, ...validFields(model, received[name]) }]),
  );
}

export async function getTotalGameSummary(): Promise<TotalSummary | undefined> {
  const body = await getBody('api/v2/total-game-summary');
  const totalSummary = validFields(TOTAL, body?.totalSummary);
  // Without the totals, the profile would say that nothing has ever been won.
  if (!totalSummary) return undefined;
  return { totalSummary, userSummary: sectionsIn(body?.userSummary), gameSummary: totalsIn(body?.gameSummary) };
}

/** Creates a call that loads the totals of one game and of each of its variants. */
const summaryCall = (path: string) => async (): Promise<GameTotals | undefined> => {
  const body = await getBody(path);
  if (!body) return undefined;
  const { status, headers, data, ...variants } = body;
  return totalsIn(variants);
};
export const getCasualGameSummary = summaryCall('api/casualGameSummary');
export const getPokerGameSummary = summaryCall('api/pokerGameSummary');
export const getRummyGameSummary = summaryCall('api/rummyGameSummary');
export const getFantasyGameSummary = summaryCall('api/fantasyGameSummary');

import { get } from '@/platform/core/http/ApiCall';
import { isNo } from '@/platform/core/http/verdictOn';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';

/** `winning` in rupees. */
const TOTAL = { battle: 0, winning: 0, battleWon: 0 };
export type GameTotal = Fitted<typeof TOTAL>;
export type GameTotals = Record<string, GameTotal>;

const SECTIONS = {
  Vellion: { followers: 0, earning: 0 },
  Cashback: { count: 0, earning: 0 },
  Referrals: { count: 0, earning: 0 },
  Mission: { claimed: 0, earnings: 0, unclaimed: 0 },
};
export type UserSummary = Partial<typeof SECTIONS>;
export interface TotalSummary {
  userSummary: UserSummary;
  gameSummary: GameTotals;
  totalSummary: GameTotal;
}

/** The summaries lie in the body itself, beside what any reply may tell; a refusal tells that alone. */
async function getBody(path: string): Promise<Record<string, unknown> | undefined> {
  const reply = await get({ url: `${baseUrl()}${path}`, onlyReads: true });
  if (!reply.success || isNo(reply.body.status?.success)) return undefined;
  return isRecord(reply.body) ? reply.body : undefined;
}

const recordsOf = (given: unknown) =>
  Object.entries(isRecord(given) ? given : {}).filter(([, entry]) => isRecord(entry));

/** Games and their variants, by name, in the order in which they are told. */
const totalsIn = (given: unknown): GameTotals =>
  Object.fromEntries(recordsOf(given).map(([name, total]) => [name, fitted(TOTAL, total) ?? {}]));

/** A section that has been told is there, also when its figures are null: they are 0. */
function sectionsIn(given: unknown): UserSummary {
  const told = Object.fromEntries(recordsOf(given).filter(([, section]) => Object.keys(section as object).length > 0));
  const sections = Object.entries(SECTIONS).filter(([name]) => told[name]);
  return Object.fromEntries(sections.map(([name, model]) => [name, { ...model, ...fitted(model, told[name]) }]));
}

export async function getTotalGameSummary(): Promise<TotalSummary | undefined> {
  const body = await getBody('api/v2/total-game-summary');
  const totalSummary = fitted(TOTAL, body?.totalSummary);
  // Without the totals it would read as if nothing had ever been won.
  if (!totalSummary) return undefined;
  return { totalSummary, userSummary: sectionsIn(body?.userSummary), gameSummary: totalsIn(body?.gameSummary) };
}

/** One game and each of its variants. */
const summaryOf = (path: string) => async (): Promise<GameTotals | undefined> => {
  const body = await getBody(path);
  if (!body) return undefined;
  const { status, headers, data, ...games } = body;
  return totalsIn(games);
};
export const getCasualGameSummary = summaryOf('api/casualGameSummary');
export const getPokerGameSummary = summaryOf('api/pokerGameSummary');
export const getRummyGameSummary = summaryOf('api/rummyGameSummary');
export const getFantasyGameSummary = summaryOf('api/fantasyGameSummary');

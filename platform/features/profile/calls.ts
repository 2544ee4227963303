import { get } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';

/** `winning` in rupees. */
const TOTAL = { battle: 0, winning: 0, battleWon: 0 };
export type GameTotal = Fitted<typeof TOTAL>;
export type GameTotals = Record<string, GameTotal>;

const SUMMARY = {
  userSummary: {
    Vellion: { followers: 0, earning: 0 },
    Cashback: { count: 0, earning: 0 },
    Referrals: { count: 0, earning: 0 },
    Mission: { claimed: 0, earnings: 0, unclaimed: 0 },
  },
  totalSummary: TOTAL,
};
export type UserSummary = NonNullable<Fitted<typeof SUMMARY>['userSummary']>;
export type TotalSummary = Fitted<typeof SUMMARY> & { gameSummary: GameTotals };

/** The summaries lie in the body itself, beside what any reply may tell; a refusal tells that alone. */
async function getBody(path: string): Promise<Record<string, unknown> | undefined> {
  const reply = await get({ url: `${baseUrl()}${path}`, onlyReads: true });
  if (!reply.success || reply.body.status?.success === false) return undefined;
  return isRecord(reply.body) ? reply.body : undefined;
}

/** Games and their variants, by name, in the order in which they are told. What has no figures is neither. */
function totalsIn(given: unknown): GameTotals {
  const entries = Object.entries(isRecord(given) ? given : {}).map(([name, total]) => [name, fitted(TOTAL, total)]);
  return Object.fromEntries(entries.filter(([, total]) => total && Object.keys(total).length > 0));
}

export async function getTotalGameSummary(): Promise<TotalSummary | undefined> {
  const body = await getBody('api/v2/total-game-summary');
  const summary = fitted(SUMMARY, body);
  // Without the totals it would read as if nothing had ever been won.
  return summary?.totalSummary && { ...summary, gameSummary: totalsIn(body?.gameSummary) };
}

/** One game and each of its variants. */
const summaryOf = (path: string) => async (): Promise<GameTotals | undefined> => {
  const body = await getBody(path);
  return body && totalsIn(body);
};
export const getCasualGameSummary = summaryOf('api/casualGameSummary');
export const getPokerGameSummary = summaryOf('api/pokerGameSummary');
export const getRummyGameSummary = summaryOf('api/rummyGameSummary');
export const getFantasyGameSummary = summaryOf('api/fantasyGameSummary');

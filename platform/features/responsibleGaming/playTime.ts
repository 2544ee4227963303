import { openNotice } from '@/platform/core/dialogs/openNotice';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { changeRecord } from './changeRecord';

type TimeLimit = NonNullable<ResponsibleGamingData['timeLimit']>;

const HOUR_MS = 3_600_000;
/** Gives the lobby time to settle, and doesn't interrupt a player who only passes through it. */
const NOTICE_DELAY_MS = 2_000;

/** Drops the time and the notice of an earlier day. Of a session past midnight, only today's part counts. */
function resetOnNewDay(timeLimit: TimeLimit): TimeLimit {
  if (isDateEqual(new Date(timeLimit.lastTimeStamp ?? 0), new Date())) return timeLimit;
  const midnight = new Date().setHours(0, 0, 0, 0);
  return { ...timeLimit, lastTimeStamp: midnight, totalPlayTime: 0, isDailyLimitReachedPopUpShown: false };
}

const playedMs = ({ totalPlayTime = 0, lastTimeStamp = 0 }: TimeLimit) =>
  totalPlayTime + Math.max(0, Date.now() - lastTimeStamp);

/** Nothing is counted for players without a limit. */
const changeTimeLimit = (next: (timeLimit: TimeLimit) => TimeLimit) =>
  changeRecord((data) => (data.timeLimit?.limit ? { ...data, timeLimit: next(resetOnNewDay(data.timeLimit)) } : data));

/** Called when the player starts or resumes playing. */
export const timerStarts = () => changeTimeLimit((timeLimit) => ({ ...timeLimit, lastTimeStamp: Date.now() }));

/** Called when the player stops or pauses. */
export const timerEnds = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, totalPlayTime: playedMs(timeLimit), lastTimeStamp: Date.now() }));

/** Stores the hours per day, 0 for no limit, and restarts the count. Resolves with whether it was stored. */
export const resetTimeLimit = (limit: number) =>
  changeRecord((data) => ({
    ...data,
    timeLimit: { limit, lastTimeStamp: Date.now(), totalPlayTime: 0, isDailyLimitReachedPopUpShown: false },
  }));

/** Stores that the player has seen the notice, which is then not shown again today. */
export const setIsDailyLimitReachedPopUpShown = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, isDailyLimitReachedPopUpShown: true }));

/** Returns the limit in hours if the player has exceeded it today and has not been notified yet. */
export async function checkTimeLimitReached(): Promise<number | undefined> {
  let exceeded: number | undefined;
  await changeTimeLimit((timeLimit) => {
    const { limit = 0, isDailyLimitReachedPopUpShown } = timeLimit;
    if (playedMs(timeLimit) > limit * HOUR_MS && !isDailyLimitReachedPopUpShown) exceeded = limit;
    return timeLimit;
  });
  return exceeded;
}

/** Call this whenever the lobby is shown. The returned function cancels the notice if the player leaves at once. */
export function handleTimeLimitReachedPopUp(): () => void {
  let isHere = true;
  const notify = async () => {
    const limit = await checkTimeLimitReached();
    const { userId } = platformState().authStore;
    if (isHere && limit && userId) openNotice({ type: 'TIME_LIMIT_REACHED', data: { limit, loggedInUserId: userId } });
  };
  const timer = setTimeout(() => void notify(), NOTICE_DELAY_MS);
  return () => {
    isHere = false;
    clearTimeout(timer);
  };
}

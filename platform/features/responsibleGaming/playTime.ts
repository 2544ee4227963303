import { openNotice } from '@/platform/core/dialogs/openNotice';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { changeRecord } from './changeRecord';

type TimeLimit = NonNullable<ResponsibleGamingData['timeLimit']>;

const HOUR_MS = 3_600_000;
/** Whoever only passes through the lobby is not stopped, and the lobby has settled. */
const NOTICE_DELAY_MS = 2_000;

/** What was played on another day, and what was said about it, counts no more. Of a play over midnight today's part does. */
function today(timeLimit: TimeLimit): TimeLimit {
  if (isDateEqual(new Date(timeLimit.lastTimeStamp ?? 0), new Date())) return timeLimit;
  const midnight = new Date().setHours(0, 0, 0, 0);
  return { ...timeLimit, lastTimeStamp: midnight, totalPlayTime: 0, isDailyLimitReachedPopUpShown: false };
}

const playedMs = ({ totalPlayTime = 0, lastTimeStamp = 0 }: TimeLimit) =>
  totalPlayTime + Math.max(0, Date.now() - lastTimeStamp);

/** Nothing is counted for players without a limit. */
const changeTimeLimit = (next: (timeLimit: TimeLimit) => TimeLimit) =>
  changeRecord((data) => (data.timeLimit?.limit ? { ...data, timeLimit: next(today(data.timeLimit)) } : data));

/** Playing begins. */
export const timerStarts = () => changeTimeLimit((timeLimit) => ({ ...timeLimit, lastTimeStamp: Date.now() }));

/** Playing ends, or pauses. */
export const timerEnds = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, totalPlayTime: playedMs(timeLimit), lastTimeStamp: Date.now() }));

/** Hours a day, 0 for no limit. The day's count begins anew. Answers whether it is stored. */
export const resetTimeLimit = (limit: number) =>
  changeRecord((data) => ({
    ...data,
    timeLimit: { limit, lastTimeStamp: Date.now(), totalPlayTime: 0, isDailyLimitReachedPopUpShown: false },
  }));

/** The player has seen it and is not told again today. */
export const setIsDailyLimitReachedPopUpShown = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, isDailyLimitReachedPopUpShown: true }));

/** The limit in hours when the player has played for longer today and has not yet heard of it. */
export async function checkTimeLimitReached(): Promise<number | undefined> {
  let passed: number | undefined;
  await changeTimeLimit((timeLimit) => {
    const { limit = 0, isDailyLimitReachedPopUpShown } = timeLimit;
    if (playedMs(timeLimit) > limit * HOUR_MS && !isDailyLimitReachedPopUpShown) passed = limit;
    return timeLimit;
  });
  return passed;
}

/** For each time that the lobby is seen. Answers how to call it off when the player leaves at once. */
export function handleTimeLimitReachedPopUp(): () => void {
  let isHere = true;
  const tell = async () => {
    const limit = await checkTimeLimitReached();
    const { userId } = platformState().authStore;
    if (isHere && limit && userId) openNotice({ type: 'TIME_LIMIT_REACHED', data: { limit, loggedInUserId: userId } });
  };
  const timer = setTimeout(() => void tell(), NOTICE_DELAY_MS);
  return () => {
    isHere = false;
    clearTimeout(timer);
  };
}

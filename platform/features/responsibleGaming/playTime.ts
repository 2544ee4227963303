import { openNotice } from '@/platform/core/dialogs/openNotice';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { changeLimitsRecord } from './limitsRecord';

/**
 * The daily time limit that players set for themselves. It blocks nothing: the lobby only shows a notice. Today's play
 * time is the stored `totalPlayTime` plus the time since `lastTimeStamp`.
 */

type TimeLimit = NonNullable<ResponsibleGamingData['timeLimit']>;

const HOUR_MS = 3_600_000;
/** Gives the lobby time to settle, and doesn't interrupt a player who only passes through it. */
const NOTICE_DELAY_MS = 2_000;

/** Restarts the count if it is from an earlier day. Of a session that began yesterday, only today's part counts. */
function resetOnNewDay(timeLimit: TimeLimit): TimeLimit {
  if (isDateEqual(new Date(timeLimit.lastTimeStamp ?? 0), new Date())) return timeLimit;
  const midnight = new Date().setHours(0, 0, 0, 0);
  return { ...timeLimit, lastTimeStamp: midnight, totalPlayTime: 0, isDailyLimitReachedPopUpShown: false };
}

const playedMs = ({ totalPlayTime = 0, lastTimeStamp = 0 }: TimeLimit) =>
  totalPlayTime + Math.max(0, Date.now() - lastTimeStamp);

/** Changes the stored time limit, after starting a new count on a new day. Does nothing for players without a limit. */
const changeTimeLimit = (change: (timeLimit: TimeLimit) => TimeLimit) =>
  changeLimitsRecord((data) =>
    data.timeLimit?.limit ? { ...data, timeLimit: change(resetOnNewDay(data.timeLimit)) } : data,
  );

/** Begins to count. Called when the app opens or returns to the foreground. */
export const timerStarts = () => changeTimeLimit((timeLimit) => ({ ...timeLimit, lastTimeStamp: Date.now() }));

/** Adds the time since `lastTimeStamp` to the total. Called when the app goes to the background. */
export const timerEnds = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, totalPlayTime: playedMs(timeLimit), lastTimeStamp: Date.now() }));

/** Stores a new limit in hours per day, 0 for none, and restarts the count. Resolves with whether it was stored. */
export const resetTimeLimit = (limit: number) =>
  changeLimitsRecord((data) => ({
    ...data,
    timeLimit: { limit, lastTimeStamp: Date.now(), totalPlayTime: 0, isDailyLimitReachedPopUpShown: false },
  }));

/** Stores that the player has seen the notice, which is then not shown again today. */
export const setIsDailyLimitReachedPopUpShown = () =>
  changeTimeLimit((timeLimit) => ({ ...timeLimit, isDailyLimitReachedPopUpShown: true }));

/** Returns the limit in hours if the player has exceeded it today, and has not confirmed the notice yet. */
export async function checkTimeLimitReached(): Promise<number | undefined> {
  let exceededLimit: number | undefined;
  // Not only a read: if the app has been open since yesterday, this starts the count of the new day.
  await changeTimeLimit((timeLimit) => {
    const { limit = 0, isDailyLimitReachedPopUpShown } = timeLimit;
    if (playedMs(timeLimit) > limit * HOUR_MS && !isDailyLimitReachedPopUpShown) exceededLimit = limit;
    return timeLimit;
  });
  return exceededLimit;
}

/** Shows a notice if the limit is exceeded. Call it when the lobby opens, and the returned function when it closes. */
export function handleTimeLimitReachedPopUp(): () => void {
  let isInLobby = true;
  const notify = async () => {
    const limit = await checkTimeLimitReached();
    const { userId } = platformState().authStore;
    if (!isInLobby || !limit || !userId) return;
    openNotice({ type: 'TIME_LIMIT_REACHED', data: { limit, loggedInUserId: userId } });
  };
  const timer = setTimeout(() => void notify(), NOTICE_DELAY_MS);
  return () => {
    isInLobby = false;
    clearTimeout(timer);
  };
}

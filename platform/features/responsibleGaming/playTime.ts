import { openNotice, openNoticeOverResult } from '@/platform/core/dialogs/openNotice';
import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { changeLimitsRecord } from './limitsRecord';

/**
 * The daily time limit that players set for themselves. It blocks nothing: the lobby and the results of matches only
 * show a notice. Today's play time is the stored `totalPlayTime` plus the time since `lastTimeStamp`.
 */

type TimeLimit = NonNullable<ResponsibleGamingData['timeLimit']>;

const HOUR_MS = 3_600_000;
/** Gives the lobby time to settle, and doesn't interrupt a player who only passes through it. */
const LOBBY_DELAY_MS = 2_000;
/** Lets the player see the result, but is over before the next battle can be started from there. */
const RESULT_DELAY_MS = 500;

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

const isExceeded = (timeLimit: TimeLimit) => playedMs(timeLimit) > (timeLimit.limit ?? 0) * HOUR_MS;

/** Stores that the player has seen the notice, which is then not shown again today. */
export const setIsDailyLimitReachedPopUpShown = () =>
  changeTimeLimit((timeLimit) =>
    // If the limit isn't exceeded today, the notice was about an earlier day.
    isExceeded(timeLimit) ? { ...timeLimit, isDailyLimitReachedPopUpShown: true } : timeLimit,
  );

/** Returns the limit in hours if the player has exceeded it today, and has not confirmed the notice yet. */
export async function checkTimeLimitReached(): Promise<number | undefined> {
  let exceededLimit: number | undefined;
  // Not only a read: if the app has been open since yesterday, this starts the count of the new day.
  await changeTimeLimit((timeLimit) => {
    if (isExceeded(timeLimit) && !timeLimit.isDailyLimitReachedPopUpShown) exceededLimit = timeLimit.limit;
    return timeLimit;
  });
  return exceededLimit;
}

/** Requests a notice if the limit is exceeded, unless the player has left the screen by then. */
async function requestNotice(isStillOpen: () => boolean, mayOpenHere?: () => boolean) {
  const limit = await checkTimeLimitReached();
  if (!limit) return;
  // Load the notice's code first. Otherwise, a search could start in the meantime, and the notice would cover it.
  await platformDialogs.preload('TIME_LIMIT_REACHED');
  const { userId } = platformState().authStore;
  if (isStillOpen() && userId)
    openNotice({ type: 'TIME_LIMIT_REACHED', data: { limit, loggedInUserId: userId } }, mayOpenHere);
}

/** Runs the action after a delay. Returns a function that cancels it, also while it is running. */
function afterDelay(delayMs: number, action: (isStillOpen: () => boolean) => Promise<void>): () => void {
  let isOpen = true;
  const timer = setTimeout(() => void action(() => isOpen), delayMs);
  return () => {
    isOpen = false;
    clearTimeout(timer);
  };
}

/**
 * Shows a notice if the limit is exceeded. Call it when the lobby opens, and the returned function when it closes.
 * `mayOpenHere` returns false while the player is entering a battle.
 */
export const handleTimeLimitReachedPopUp = (mayOpenHere?: () => boolean) =>
  afterDelay(LOBBY_DELAY_MS, (isStillOpen) => requestNotice(isStillOpen, mayOpenHere));

/**
 * The same for the result of a match, as players can go from there to the next match for hours. Also shows the notice
 * about deposits, if it has been waiting for the end of the match.
 */
export const showLimitsOverResult = () =>
  afterDelay(RESULT_DELAY_MS, async (isStillOpen) => {
    await requestNotice(isStillOpen);
    if (isStillOpen()) openNoticeOverResult(['TIME_LIMIT_REACHED', 'ADD_CASH_LIMIT_REACHED']);
  });

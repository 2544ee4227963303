import { AsyncStorageProvider, type ResponsibleGamingData } from '@/platform/core/storage';

type TimeLimit = NonNullable<ResponsibleGamingData['timeLimit']>;

const midnight = () => new Date().setHours(0, 0, 0, 0);

let lastChange = Promise.resolve();

/** One after the other: a quick switch between apps must not overwrite what the one before is still storing. */
function changeTimeLimit(next: (timeLimit: TimeLimit) => TimeLimit): Promise<void> {
  const change = async () => {
    const data = await AsyncStorageProvider.getResponsibleGamingData();
    if (!data?.timeLimit?.limit) return;
    const timeLimit = { ...next(data.timeLimit), lastTimeStamp: Date.now() };
    await AsyncStorageProvider.setResponsibleGamingData({ ...data, timeLimit });
  };
  lastChange = lastChange.then(change).catch(() => {});
  return lastChange;
}

/** Playing begins; on a new day its time counts from zero. */
export const timerStarts = () =>
  changeTimeLimit((timeLimit) => {
    const isNewDay = (timeLimit.lastTimeStamp ?? 0) < midnight();
    return isNewDay ? { ...timeLimit, totalPlayTime: 0, isDailyLimitReachedPopUpShown: false } : timeLimit;
  });

/** Playing ends, or pauses. Of a time that began yesterday only today's part counts. */
export const timerEnds = () =>
  changeTimeLimit((timeLimit) => {
    const { lastTimeStamp = 0, totalPlayTime = 0 } = timeLimit;
    const isSameDay = lastTimeStamp >= midnight();
    const played = isSameDay ? totalPlayTime + Date.now() - lastTimeStamp : Date.now() - midnight();
    return { ...timeLimit, totalPlayTime: played };
  });

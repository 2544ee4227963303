import { openNotice } from '@/platform/core/dialogs/openNotice';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { changeRecord, readRecord } from './changeRecord';
import { addCashLimitBreached } from './events';

export type AddCashLimits = NonNullable<ResponsibleGamingData['addCashLimit']>;

const NOTICE_DELAY_MS = 1_000;

const isToday = (time = 0) => isDateEqual(new Date(time), new Date());

function isThisMonth(time = 0): boolean {
  const [then, now] = [new Date(time), new Date()];
  return then.getMonth() === now.getMonth() && then.getFullYear() === now.getFullYear();
}

/** Returns the deposits of today and of this month, in rupees. */
export function totalsToday({ dailyAddCashAmount: daily, monthlyAddCashAmount: monthly }: AddCashLimits = {}) {
  return {
    daily: isToday(daily?.timeStamp) ? (daily?.amount ?? 0) : 0,
    monthly: isThisMonth(monthly?.timeStamp) ? (monthly?.amount ?? 0) : 0,
  };
}

interface Breach {
  isDaily: boolean;
  /** In rupees. */
  limit: number;
}

/** Returns an exceeded limit that the player has not been told about in its period. The daily one comes first. */
export function unseenBreach(limits: AddCashLimits = {}): Breach | undefined {
  const { dailyLimit, monthlyLimit, dailyAddCashPopupShown, monthlyAddCashPopupShown } = limits;
  const totals = totalsToday(limits);
  const isDailyNotified = dailyAddCashPopupShown?.isShown && isToday(dailyAddCashPopupShown.timeStamp);
  if (dailyLimit?.limit && totals.daily > dailyLimit.limit && !isDailyNotified) {
    return { isDaily: true, limit: dailyLimit.limit };
  }
  const isMonthlyNotified = monthlyAddCashPopupShown?.isShown && isThisMonth(monthlyAddCashPopupShown.timeStamp);
  if (monthlyLimit?.limit && totals.monthly > monthlyLimit.limit && !isMonthlyNotified) {
    return { isDaily: false, limit: monthlyLimit.limit };
  }
  return undefined;
}

/** Call this after storing a deposit. Notifies the player if a limit is exceeded, of one limit at a time. */
export function handleAddCashLimitReachedPopups() {
  const { userId } = platformState().authStore;
  setTimeout(async () => {
    const data = unseenBreach((await readRecord()).addCashLimit);
    if (data && platformState().authStore.userId === userId) openNotice({ type: 'ADD_CASH_LIMIT_REACHED', data });
  }, NOTICE_DELAY_MS);
}

/** Call this only when the notice is shown: it may have to wait, and the app may be closed meanwhile. */
export function markBreachSeen(isDaily: boolean) {
  addCashLimitBreached(isDaily, platformState().authStore.userId);
  const mark = isDaily ? 'dailyAddCashPopupShown' : 'monthlyAddCashPopupShown';
  return changeRecord((data) => ({
    ...data,
    addCashLimit: { ...data.addCashLimit, [mark]: { isShown: true, timeStamp: Date.now() } },
  }));
}

/** Stores limits in rupees, 0 for none, and allows new notices. Resolves with whether they were stored. */
export const storeAddCashLimits = ({ daily, monthly }: { daily: number; monthly: number }) =>
  changeRecord((data) => {
    const timeStamp = Date.now();
    const notShown = { isShown: false, timeStamp };
    const addCashLimit = {
      ...data.addCashLimit,
      dailyLimit: { limit: daily, timeStamp },
      monthlyLimit: { limit: monthly, timeStamp },
      dailyAddCashPopupShown: notShown,
      monthlyAddCashPopupShown: notShown,
    };
    return { ...data, addCashLimit };
  });

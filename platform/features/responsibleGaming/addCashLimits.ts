import { openNotice } from '@/platform/core/dialogs/openNotice';
import type { ResponsibleGamingData } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isDateEqual } from '@/platform/core/utils/dates';
import { addCashLimitBreached } from './events';
import { changeLimitsRecord, readLimitsRecord } from './limitsRecord';

// Players can set limits on their deposits per day and per month. These block nothing: if a limit is exceeded, a notice
// is shown after the deposit or when add cash opens, once per day or month.

export type AddCashLimits = NonNullable<ResponsibleGamingData['addCashLimit']>;

/** Lets the add-cash screen or the receipt open first. */
const NOTICE_DELAY_MS = 1_000;

const isToday = (time = 0) => isDateEqual(new Date(time), new Date());

function isThisMonth(time = 0): boolean {
  const [then, now] = [new Date(time), new Date()];
  return then.getMonth() === now.getMonth() && then.getFullYear() === now.getFullYear();
}

/** Returns what the player has deposited today and this month, in rupees. Older totals count as 0. */
export function depositTotals({ dailyAddCashAmount: daily, monthlyAddCashAmount: monthly }: AddCashLimits = {}) {
  return {
    daily: isToday(daily?.timeStamp) ? (daily?.amount ?? 0) : 0,
    monthly: isThisMonth(monthly?.timeStamp) ? (monthly?.amount ?? 0) : 0,
  };
}

interface Breach {
  /** False for the monthly limit. */
  isDaily: boolean;
  /** In rupees. */
  limit: number;
}

/** Returns an exceeded limit whose notice the player has not seen today or this month. The daily limit comes first. */
export function unseenBreach(limits: AddCashLimits = {}): Breach | undefined {
  const { dailyLimit, monthlyLimit, dailyAddCashPopupShown, monthlyAddCashPopupShown } = limits;
  const totals = depositTotals(limits);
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

/** Shows a notice if the stored totals exceed a limit, for one limit at a time. */
export function handleAddCashLimitReachedPopups() {
  const { userId } = platformState().authStore;
  setTimeout(async () => {
    const breach = unseenBreach((await readLimitsRecord()).addCashLimit);
    const isSameUser = platformState().authStore.userId === userId;
    if (breach && isSameUser) openNotice({ type: 'ADD_CASH_LIMIT_REACHED', data: breach });
  }, NOTICE_DELAY_MS);
}

/** Call this only once the notice is visible: it may have to wait, and the app may be closed before that. */
export function markBreachSeen(isDaily: boolean) {
  addCashLimitBreached(isDaily, platformState().authStore.userId);
  const field = isDaily ? 'dailyAddCashPopupShown' : 'monthlyAddCashPopupShown';
  return changeLimitsRecord((data) => ({
    ...data,
    addCashLimit: { ...data.addCashLimit, [field]: { isShown: true, timeStamp: Date.now() } },
  }));
}

/** Stores new limits in rupees, 0 for none. Their notices can be shown again. Resolves with whether it was stored. */
export const storeAddCashLimits = ({ daily, monthly }: { daily: number; monthly: number }) =>
  changeLimitsRecord((data) => {
    const timeStamp = Date.now();
    const notSeen = { isShown: false, timeStamp };
    const addCashLimit = {
      ...data.addCashLimit,
      dailyLimit: { limit: daily, timeStamp },
      monthlyLimit: { limit: monthly, timeStamp },
      dailyAddCashPopupShown: notSeen,
      monthlyAddCashPopupShown: notSeen,
    };
    return { ...data, addCashLimit };
  });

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

/** Rupees added so far; what was added on another day or in another month counts no more. */
export function totalsToday({ dailyAddCashAmount: daily, monthlyAddCashAmount: monthly }: AddCashLimits = {}) {
  return {
    daily: isToday(daily?.timeStamp) ? (daily?.amount ?? 0) : 0,
    monthly: isThisMonth(monthly?.timeStamp) ? (monthly?.amount ?? 0) : 0,
  };
}

interface Breach {
  isDaily: boolean;
  /** Rupees. */
  limit: number;
}

/** A limit that has been passed and that the player has not heard of today, or this month. The daily one comes first. */
export function untoldBreach(limits: AddCashLimits = {}): Breach | undefined {
  const { dailyLimit, monthlyLimit, dailyAddCashPopupShown, monthlyAddCashPopupShown } = limits;
  const totals = totalsToday(limits);
  const isDailyTold = dailyAddCashPopupShown?.isShown && isToday(dailyAddCashPopupShown.timeStamp);
  if (dailyLimit?.limit && totals.daily > dailyLimit.limit && !isDailyTold) {
    return { isDaily: true, limit: dailyLimit.limit };
  }
  const isMonthlyTold = monthlyAddCashPopupShown?.isShown && isThisMonth(monthlyAddCashPopupShown.timeStamp);
  if (monthlyLimit?.limit && totals.monthly > monthlyLimit.limit && !isMonthlyTold) {
    return { isDaily: false, limit: monthlyLimit.limit };
  }
  return undefined;
}

/** For whoever has just stored what was added: tells the player when a limit is passed, one at a time. */
export function handleAddCashLimitReachedPopups() {
  const { userId } = platformState().authStore;
  setTimeout(async () => {
    const data = untoldBreach((await readRecord()).addCashLimit);
    if (data && platformState().authStore.userId === userId) openNotice({ type: 'ADD_CASH_LIMIT_REACHED', data });
  }, NOTICE_DELAY_MS);
}

/** Once the notice is drawn, and not before: it may have to wait, and the app may be closed meanwhile. */
export function noteBreachTold(isDaily: boolean) {
  addCashLimitBreached(isDaily, platformState().authStore.userId);
  const mark = isDaily ? 'dailyAddCashPopupShown' : 'monthlyAddCashPopupShown';
  return changeRecord((data) => ({
    ...data,
    addCashLimit: { ...data.addCashLimit, [mark]: { isShown: true, timeStamp: Date.now() } },
  }));
}

/** Rupees, 0 for no limit. The player is told anew when one is passed. Answers whether it is stored. */
export const storeAddCashLimits = ({ daily, monthly }: { daily: number; monthly: number }) =>
  changeRecord((data) => {
    const timeStamp = Date.now();
    const untold = { isShown: false, timeStamp };
    const addCashLimit = {
      ...data.addCashLimit,
      dailyLimit: { limit: daily, timeStamp },
      monthlyLimit: { limit: monthly, timeStamp },
      dailyAddCashPopupShown: untold,
      monthlyAddCashPopupShown: untold,
    };
    return { ...data, addCashLimit };
  });

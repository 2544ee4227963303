import { validFields } from '@/platform/core/utils/validFields';
import { depositTotals } from '@/platform/features/responsibleGaming/addCashLimits';
import { changeLimitsRecord } from '@/platform/features/responsibleGaming/limitsRecord';
import { fetchAddCashAmounts } from './calls';

/** Changes the stored totals of what the player has deposited today and this month. */
const changeTotals = (next: (totals: { daily: number; monthly: number }) => { daily: number; monthly: number }) =>
  changeLimitsRecord((data) => {
    const { daily, monthly } = next(depositTotals(data.addCashLimit));
    const timeStamp = Date.now();
    const dailyAddCashAmount = { amount: daily, timeStamp };
    const monthlyAddCashAmount = { amount: monthly, timeStamp };
    return { ...data, addCashLimit: { ...data.addCashLimit, dailyAddCashAmount, monthlyAddCashAmount } };
  });

/** Adds a deposit to the totals, which are checked against the limits that the player has set. */
export const addToTotals = (amount: number) =>
  changeTotals(({ daily, monthly }) => ({ daily: daily + amount, monthly: monthly + amount }));

/** Replaces the stored totals with the server's. Keeps them if the server returns none. */
export async function refreshTotals() {
  const reply = await fetchAddCashAmounts();
  const received = reply.success ? reply.body.data?.data : undefined;
  const totals = validFields({ dailyAddCashAmount: 0, monthlyAddCashAmount: 0 }, received);
  if (!totals) return;
  const { dailyAddCashAmount = 0, monthlyAddCashAmount = 0 } = totals;
  await changeTotals(() => ({ daily: dailyAddCashAmount, monthly: monthlyAddCashAmount }));
}

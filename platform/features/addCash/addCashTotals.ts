import { fitted } from '@/platform/core/utils/fitted';
import { totalsToday } from '@/platform/features/responsibleGaming/addCashLimits';
import { changeRecord } from '@/platform/features/responsibleGaming/changeRecord';
import { fetchAddCashAmounts } from './calls';

const changeTotals = (next: (totals: { daily: number; monthly: number }) => { daily: number; monthly: number }) =>
  changeRecord((data) => {
    const { daily, monthly } = next(totalsToday(data.addCashLimit));
    const timeStamp = Date.now();
    const dailyAddCashAmount = { amount: daily, timeStamp };
    const monthlyAddCashAmount = { amount: monthly, timeStamp };
    return { ...data, addCashLimit: { ...data.addCashLimit, dailyAddCashAmount, monthlyAddCashAmount } };
  });

/** After a charge: the player's own limits are measured by these. */
export const addToTotals = (amount: number) =>
  changeTotals(({ daily, monthly }) => ({ daily: daily + amount, monthly: monthly + amount }));

/** The server's totals take the place of the stored ones; when it does not tell them, those stay. */
export async function refreshTotals() {
  const reply = await fetchAddCashAmounts();
  const told = reply.success ? reply.body.data?.data : undefined;
  const totals = fitted({ dailyAddCashAmount: 0, monthlyAddCashAmount: 0 }, told);
  if (!totals) return;
  const { dailyAddCashAmount = 0, monthlyAddCashAmount = 0 } = totals;
  await changeTotals(() => ({ daily: dailyAddCashAmount, monthly: monthlyAddCashAmount }));
}

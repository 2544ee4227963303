import { ONE_DAY_IN_MILLISEC } from '../constants';
import { AsyncStorageProvider } from '../storage';

const havePassed = (days: number, since: number) => Date.now() - since >= days * ONE_DAY_IN_MILLISEC;

/** Whether the red dot that reminds of referrals has not been shown for this many days. */
export async function isItimeToShowReferralDot(days: number): Promise<boolean> {
  const lastShown = await AsyncStorageProvider.getLastReferralDotTime();
  return !lastShown || havePassed(days, lastShown);
}

/** Whether to show the dialog about the tax on withdrawals (TDS) again. Without `days`, it is shown only once. */
export async function isItimeToShowTDSUpdateInfoModal(days?: number): Promise<boolean> {
  const lastShown = await AsyncStorageProvider.getLastTDSInfoModalTime();
  return !lastShown || (Boolean(days) && havePassed(days as number, lastShown));
}

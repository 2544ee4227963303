import { ONE_DAY_IN_MILLISEC } from '../constants';
import { AsyncStorageProvider } from '../storage';

const havePassed = (days: number, since: number) => Date.now() - since >= days * ONE_DAY_IN_MILLISEC;

export async function isItimeToShowReferralDot(days: number): Promise<boolean> {
  const lastShown = await AsyncStorageProvider.getLastReferralDotTime();
  return !lastShown || havePassed(days, lastShown);
}

/** If `days` is not given, the dialog is shown only once. */
export async function isItimeToShowTDSUpdateInfoModal(days?: number): Promise<boolean> {
  const lastShown = await AsyncStorageProvider.getLastTDSInfoModalTime();
  return !lastShown || (Boolean(days) && havePassed(days as number, lastShown));
}

import { getValidNumber, roundTo2 } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getOTPForPaytm, readReply } from '../calls';

/** What has to be added to the wallet; nothing below a rupee can be. */
export const getDeltaAmount = (amount: number, balance: unknown) =>
  Math.max(1, roundTo2(amount - getValidNumber(balance)));

/** A whole number stays whole. */
export const shortAmount = (rupees: number) => (Number.isInteger(rupees) ? String(rupees) : rupees.toFixed(2));

/** Sends a code to the number. The wallet is linked by the id of the newest code. */
export async function askForCode(mobileNumber: string): Promise<{ walletId: string } | { refusal: string }> {
  const { result, refusal } = readReply(await getOTPForPaytm({ gateway: 'PAYTM', mobileNumber }));
  if (result?.wallet_id && !refusal) return { walletId: result.wallet_id };
  return { refusal: refusal || languagesJson.getValue('errorMessage', 'error') };
}

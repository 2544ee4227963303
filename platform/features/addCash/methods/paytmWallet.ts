import { isNo } from '@/platform/core/http/verdictOn';
import { getValidNumber, roundTo2 } from '@/platform/core/utils/amounts';
import { getOTPForPaytm, linkPayment, serviceOutcome } from '../calls';

/** What has to be added to the wallet; nothing below a rupee can be. */
export const getDeltaAmount = (amount: number, balance: unknown) =>
  Math.max(1, roundTo2(amount - getValidNumber(balance)));

/** A whole number stays whole. */
export const shortAmount = (rupees: number) => (Number.isInteger(rupees) ? String(rupees) : rupees.toFixed(2));

/** Sends a code to the number. The wallet is linked by the id of the newest code. */
export async function askForCode(mobileNumber: string): Promise<{ walletId: string } | { refusal: string }> {
  const reply = await getOTPForPaytm({ gateway: 'PAYTM', mobileNumber });
  const { result, refusal } = serviceOutcome(reply, ({ wallet_id }) => wallet_id);
  return result?.wallet_id ? { walletId: result.wallet_id } : { refusal };
}

/** Services refuse a wrong code with an empty result, or with one that only says why. */
export const linkByCode = async (walletId: string, otp: string) =>
  serviceOutcome(
    await linkPayment({ walletId, otp }),
    ({ success, errorMessage, ...wallet }) =>
      !isNo(success) && !errorMessage && (success || Object.keys(wallet).length > 0),
  );

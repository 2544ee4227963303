import { isNo } from '@/platform/core/http/verdictOn';
import { getValidNumber, roundTo2 } from '@/platform/core/utils/amounts';
import { getOTPForPaytm, linkPayment, serviceOutcome } from '../calls';

/** Returns how much to add to the wallet. The minimum is one rupee. */
export const getDeltaAmount = (amount: number, balance: unknown) =>
  Math.max(1, roundTo2(amount - getValidNumber(balance)));

/** Formats an amount without decimals if it is in whole rupees. */
export const shortAmount = (rupees: number) => (Number.isInteger(rupees) ? String(rupees) : rupees.toFixed(2));

/** Sends a code to the number. Linking the wallet requires the id that came with the newest code. */
export async function requestCode(mobileNumber: string): Promise<{ walletId: string } | { refusal: string }> {
  const reply = await getOTPForPaytm({ gateway: 'PAYTM', mobileNumber });
  const { result, refusal } = serviceOutcome(reply, ({ wallet_id }) => wallet_id);
  return result?.wallet_id ? { walletId: result.wallet_id } : { refusal };
}

/** For a wrong code the service may return an empty result, or one that only has a reason. */
export const linkByCode = async (walletId: string, otp: string) =>
  serviceOutcome(
    await linkPayment({ walletId, otp }),
    ({ success, errorMessage, ...wallet }) =>
      !isNo(success) && !errorMessage && (success || Object.keys(wallet).length > 0),
  );

import { isNo } from '@/platform/core/http/verdictOn';
import { getValidNumber, roundTo2 } from '@/platform/core/utils/amounts';
import { getOTPForPaytm, linkPayment, serviceOutcome } from '../calls';

/** Returns how much has to be added to the wallet before it can pay the amount: at least one rupee. */
export const getDeltaAmount = (amount: number, balance: unknown) =>
  Math.max(1, roundTo2(amount - getValidNumber(balance)));

/** Formats what the wallet lacks: "300", or "299.75" if it is not in whole rupees. */
export const formatShortfall = (rupees: number) => (Number.isInteger(rupees) ? String(rupees) : rupees.toFixed(2));

/** Sends a one-time code to the number. Linking the wallet requires the wallet id returned with the newest code. */
export async function requestPaytmCode(mobileNumber: string): Promise<{ walletId: string } | { refusal: string }> {
  const reply = await getOTPForPaytm({ gateway: 'PAYTM', mobileNumber });
  const { result, refusal } = serviceOutcome(reply, ({ wallet_id }) => wallet_id);
  return result?.wallet_id ? { walletId: result.wallet_id } : { refusal };
}

export async function linkPaytmWallet(walletId: string, otp: string) {
  const reply = await linkPayment({ walletId, otp });
  // For a wrong code the service may return an empty result, or one with only an error message.
  return serviceOutcome(reply, ({ success, errorMessage, ...wallet }) => {
    const hasFailed = isNo(success) || Boolean(errorMessage);
    return !hasFailed && (success || Object.keys(wallet).length > 0);
  });
}

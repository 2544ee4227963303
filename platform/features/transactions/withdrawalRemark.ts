import type { ConfigRecords } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { secondsSince } from './getTimeDiff';

/** The `transactionStatusId` of a cancelled withdrawal. `getWithdrawStatus` counts it as failed. */
export const CANCELLED = 7;

const HOUR_SECONDS = 3_600;
const DAY_SECONDS = 24 * HOUR_SECONDS;

type Remarks = Incomplete<ConfigRecords['withdraw_config']['remarks']>;

/** Returns a text from the configuration that says how a withdrawal ended, or how long it may still take. */
export function withdrawalRemark(
  { transactionStatusId, createdAt }: WithdrawalRecord,
  remarks: Remarks = getConfig('withdraw_config')?.remarks ?? {},
): string | undefined {
  const status = getWithdrawStatus(transactionStatusId);
  if (status === 'Failed') return transactionStatusId === CANCELLED ? remarks.cancelled : remarks.failed;
  if (status === 'Successful') return remarks.success;
  const ageSeconds = secondsSince(createdAt);
  if (ageSeconds <= HOUR_SECONDS) return remarks.delay;
  if (ageSeconds <= DAY_SECONDS) return remarks.delay1hr;
  if (ageSeconds <= 2 * DAY_SECONDS) return remarks.delay24hr;
  return ageSeconds <= 3 * DAY_SECONDS ? remarks.delay48hr : remarks.delay72hr;
}

/** Returns the key of the text that says what was refunded after a failed withdrawal. */
export function refundText(withdrawal: WithdrawalRecord) {
  const { tdsDeducted, withdrawalFee, isYearEndWithdrawal, gsAmount, bsAmount } = withdrawal;
  // The part that an offer has moved to the game balance stays there.
  if (gsAmount && bsAmount) return 'partRefundedText';
  // Once the tax year has ended, the TDS is no longer refunded.
  const isTdsRefunded = tdsDeducted && !isYearEndWithdrawal;
  if (isTdsRefunded) return withdrawalFee ? 'amountFeeAndTdsRefundedText' : 'amountAndTdsRefundedText';
  return withdrawalFee ? 'amountAndFeeRefundedText' : 'amountRefundedText';
}

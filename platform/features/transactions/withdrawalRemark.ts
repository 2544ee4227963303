import type { ConfigRecords } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { secondsSince } from './getTimeDiff';

/** One of the statuses that count as failed. */
export const CANCELLED = 7;

const HOUR = 3_600;
const DAY = 24 * HOUR;

type Remarks = Incomplete<ConfigRecords['withdraw_config']['remarks']>;

/** Returns what the player should know about a withdrawal: how it ended, or how long it may still take. */
export function withdrawalRemark(
  { transactionStatusId, createdAt }: WithdrawalRecord,
  remarks: Remarks = getConfig('withdraw_config')?.remarks ?? {},
): string | undefined {
  const status = getWithdrawStatus(transactionStatusId);
  if (status === 'Failed') return transactionStatusId === CANCELLED ? remarks.cancelled : remarks.failed;
  if (status === 'Successful') return remarks.success;
  const age = secondsSince(createdAt);
  if (age <= HOUR) return remarks.delay;
  if (age <= DAY) return remarks.delay1hr;
  if (age <= 2 * DAY) return remarks.delay24hr;
  return age <= 3 * DAY ? remarks.delay48hr : remarks.delay72hr;
}

/** Returns the key of the text that says what was refunded after a failed withdrawal. */
export function refundText({ tdsDeducted, withdrawalFee, isYearEndWithdrawal }: WithdrawalRecord) {
  const hasTds = tdsDeducted && !isYearEndWithdrawal;
  if (hasTds) return withdrawalFee ? 'amountFeeAndTdsRefundedText' : 'amountAndTdsRefundedText';
  return withdrawalFee ? 'amountAndFeeRefundedText' : 'amountRefundedText';
}

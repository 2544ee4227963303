import type { WalletTdsConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import type { WalletTdsData } from '../tax/tdsActions';
import { yearStage } from '../tax/yearStage';

export interface TdsNotice {
  /** For analytics. */
  tdsEligibilityType: 'refund' | 'deductions';
  /** The server's record of the refund or the deduction, for analytics. */
  record: object;
  texts: { title?: string; desc?: string };
  /** True once the tax has been deducted or refunded, false while it is still to come (the stage "pre"). */
  isHighlighted: boolean;
  /** The tax deducted, or refunded if `isRefund` is true. */
  amount?: number;
  isRefund: boolean;
  /** Discount credits given in return for the tax deducted. */
  reward?: number;
}

/**
 * Returns what the wallet's notice says about the year-end tax. `texts`: the remote texts for each stage of the tax.
 */
export function tdsNotice(tax: WalletTdsData, texts: Incomplete<WalletTdsConfig['tdsInfoBox']> = {}): TdsNotice {
  const { refund, deductions } = tax;
  const stage = yearStage(tax);
  const refundedAmount = Number(refund?.refund) || undefined;
  const deduction = deductions?.isDeducted ? deductions : undefined;
  return {
    tdsEligibilityType: refund ? 'refund' : 'deductions',
    record: refund ?? deductions ?? {},
    texts: texts[stage] ?? {},
    isHighlighted: stage !== 'pre',
    amount: refundedAmount ?? (deduction && (Number(deduction.tdsDeducted) || 0)),
    isRefund: refundedAmount !== undefined,
    reward: Number(deduction?.vodRewarded) || undefined,
  };
}

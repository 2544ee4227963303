import type { WalletTdsConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import type { WalletTdsData } from '../tax/tdsActions';
import { yearStage } from '../tax/yearStage';

export interface TdsNotice {
  tdsEligibilityType: 'refund' | 'deductions';
  /** The server's record that the notice is about. */
  record: object;
  texts: { title?: string; desc?: string };
  /** The tax has already been deducted or refunded. */
  isHighlighted: boolean;
  amount?: number;
  isRefund: boolean;
  /** Discount credits given in return for the tax deducted. */
  reward?: number;
}

/** Returns what the wallet says about the year-end tax. */
export function tdsNotice(tax: WalletTdsData, texts: Incomplete<WalletTdsConfig['tdsInfoBox']> = {}): TdsNotice {
  const { refund, deductions } = tax;
  const stage = yearStage(tax);
  const refunded = Number(refund?.refund) || undefined;
  const deducted = deductions?.isDeducted ? deductions : undefined;
  return {
    tdsEligibilityType: refund ? 'refund' : 'deductions',
    record: refund ?? deductions ?? {},
    texts: texts[stage] ?? {},
    isHighlighted: stage !== 'pre',
    amount: refunded ?? (deducted && (Number(deducted.tdsDeducted) || 0)),
    isRefund: refunded !== undefined,
    reward: Number(deducted?.vodRewarded) || undefined,
  };
}

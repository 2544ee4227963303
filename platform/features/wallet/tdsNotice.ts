import type { WalletTdsConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import type { WalletTdsData } from '../tax/tdsActions';
import { yearStage } from '../tax/yearStage';

export interface TdsNotice {
  tdsEligibilityType: 'refund' | 'deductions';
  /** The server's record that it tells of. */
  record: object;
  texts: { title?: string; desc?: string };
  /** It has happened; nothing is to come any more. */
  isHighlighted: boolean;
  amount?: number;
  isRefund: boolean;
  /** Discount credits given for what was deducted. */
  reward?: number;
}

/** What the wallet says of the tax at the end of the year. */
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

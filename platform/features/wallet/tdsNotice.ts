import type { WalletTdsConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import type { WalletTdsData } from '../tax/tdsActions';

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
export function tdsNotice(
  { refund, deductions }: WalletTdsData,
  texts: Incomplete<WalletTdsConfig['tdsInfoBox']> = {},
): TdsNotice {
  const isDeducted = Boolean(deductions?.isDeducted);
  const isRefund = Boolean(refund?.refund);
  const stage = refund ? 'refund' : isDeducted ? 'post' : 'pre';
  return {
    tdsEligibilityType: refund ? 'refund' : 'deductions',
    record: refund ?? deductions ?? {},
    texts: texts[stage] ?? {},
    isHighlighted: Boolean(refund) || isDeducted,
    amount: isRefund ? refund?.refund : isDeducted ? (deductions?.tdsDeducted ?? 0) : undefined,
    isRefund,
    reward: isDeducted && deductions?.vodRewarded ? deductions.vodRewarded : undefined,
  };
}

import type { WalletTdsData } from './tdsActions';

/** Returns the stage of the year's tax: refunded, already deducted ("post") or still to come ("pre"). */
export function yearStage({ refund, deductions }: WalletTdsData): 'refund' | 'post' | 'pre' {
  if (refund) return 'refund';
  return deductions?.isDeducted ? 'post' : 'pre';
}

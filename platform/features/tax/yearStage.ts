import type { WalletTdsData } from './tdsActions';

/** Returns the stage of the tax on the year's balance: refunded, already deducted, or still to come. */
export function yearStage({ refund, deductions }: WalletTdsData): 'refund' | 'post' | 'pre' {
  if (refund) return 'refund';
  return deductions?.isDeducted ? 'post' : 'pre';
}

import type { WalletTdsData } from './tdsActions';

/** How far the tax on the year's balance is: something comes back, it has been deducted, or it is still to come. */
export function yearStage({ refund, deductions }: WalletTdsData): 'refund' | 'post' | 'pre' {
  if (refund) return 'refund';
  return deductions?.isDeducted ? 'post' : 'pre';
}

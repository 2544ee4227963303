import type { WalletTdsData } from './tdsActions';

/**
 * Returns the stage of the tax on the balance at the end of the year: refunded, already deducted ("post"), or still to
 * come ("pre"). The configuration has texts for each of these names.
 */
export function yearStage({ refund, deductions }: WalletTdsData): 'refund' | 'post' | 'pre' {
  if (refund) return 'refund';
  return deductions?.isDeducted ? 'post' : 'pre';
}

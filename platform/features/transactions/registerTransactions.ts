import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

declare global {
  interface PlatformDialogs {
    /** One of the two: the withdrawal's figures, or what names it. */
    TDS_TAX_BREAKDOWN: { withdrawalData?: object; transactionId?: string | number };
  }
}

registerDialogLater(
  platformDialogs,
  'TDS_TAX_BREAKDOWN',
  async () => (await import('../tax/TaxBreakdownSheet')).TaxBreakdownSheet,
);

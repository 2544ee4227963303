import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    /** Explains what "No TDS on withdrawals up to ₹…" means. */
    NO_TDS: undefined;
    TDS_POLICY_INFO: undefined;
    /** Shows how the tax is calculated: for the current year, or for a withdrawal, given by its data or its id. */
    TDS_TAX_BREAKDOWN: {
      isCurrentBreakdown?: boolean;
      withdrawalData?: object;
      transactionId?: string | number;
    };
  }
}

const loadPolicySheets = () => import('./components/TaxPolicySheets');
registerLazyDialog(platformDialogs, 'NO_TDS', async () => (await loadPolicySheets()).NoTdsModal);
registerLazyDialog(platformDialogs, 'TDS_POLICY_INFO', async () => (await loadPolicySheets()).PolicyInfoModal);
registerLazyDialog(
  platformDialogs,
  'TDS_TAX_BREAKDOWN',
  async () => (await import('./components/TaxBreakdownModal')).TaxBreakdownModal,
);

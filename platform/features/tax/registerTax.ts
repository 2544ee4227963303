import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    NO_TDS: undefined;
    TDS_POLICY_INFO: undefined;
    /** Either the current year, or a withdrawal, given by its data or its ID. */
    TDS_TAX_BREAKDOWN: {
      isCurrentBreakdown?: boolean;
      withdrawalData?: object;
      transactionId?: string | number;
    };
  }
}

const loadNotices = () => import('./components/TaxPolicySheets');
registerLazyDialog(platformDialogs, 'NO_TDS', async () => (await loadNotices()).NoTdsModal);
registerLazyDialog(platformDialogs, 'TDS_POLICY_INFO', async () => (await loadNotices()).PolicyInfoModal);
registerLazyDialog(
  platformDialogs,
  'TDS_TAX_BREAKDOWN',
  async () => (await import('./components/TaxBreakdownModal')).TaxBreakdownModal,
);

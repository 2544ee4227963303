import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

declare global {
  interface PlatformDialogs {
    NO_TDS: undefined;
    TDS_POLICY_INFO: undefined;
    /** The running year, or a withdrawal by its figures or by what names it. */
    TDS_TAX_BREAKDOWN: {
      isCurrentBreakdown?: boolean;
      withdrawalData?: object;
      transactionId?: string | number;
    };
  }
}

const loadNotices = () => import('./components/TaxPolicySheets');
registerDialogLater(platformDialogs, 'NO_TDS', async () => (await loadNotices()).NoTdsModal);
registerDialogLater(platformDialogs, 'TDS_POLICY_INFO', async () => (await loadNotices()).PolicyInfoModal);
registerDialogLater(
  platformDialogs,
  'TDS_TAX_BREAKDOWN',
  async () => (await import('./components/TaxBreakdownModal')).TaxBreakdownModal,
);

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    /** `isDaily` is false for the monthly limit on deposits. `limit` is in rupees. */
    ADD_CASH_LIMIT_REACHED: { isDaily: boolean; limit: number };
    /** `limit` is in hours per day. `loggedInUserId` is for analytics. */
    TIME_LIMIT_REACHED: { limit: number; loggedInUserId: string };
  }
}

registerLazyDialog(
  platformDialogs,
  'ADD_CASH_LIMIT_REACHED',
  async () => (await import('./components/AddCashLimitReached')).AddCashLimitReached,
);
registerLazyDialog(
  platformDialogs,
  'TIME_LIMIT_REACHED',
  async () => (await import('./components/TimeLimitReachedPopUp')).TimeLimitReachedPopUp,
);

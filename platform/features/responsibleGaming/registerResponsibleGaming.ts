import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import { PlayTimeCounter } from './PlayTimeCounter';

declare global {
  interface PlatformDialogs {
    /** Rupees. */
    ADD_CASH_LIMIT_REACHED: { isDaily: boolean; limit: number };
    /** Hours. */
    TIME_LIMIT_REACHED: { limit: number; loggedInUserId: string };
  }
}

registerRootPart({ name: 'playTime', when: 'always', Part: PlayTimeCounter });

registerDialogLater(
  platformDialogs,
  'ADD_CASH_LIMIT_REACHED',
  async () => (await import('./components/AddCashLimitReached')).AddCashLimitReached,
);
registerDialogLater(
  platformDialogs,
  'TIME_LIMIT_REACHED',
  async () => (await import('./components/TimeLimitReachedPopUp')).TimeLimitReachedPopUp,
);

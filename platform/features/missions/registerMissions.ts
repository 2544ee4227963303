import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

/** The dialog that confirms a claimed reward. */
declare global {
  interface PlatformDialogs {
    MISSION_CLAIM_SUCCESS:
      | {
          /** The reward as a text from the server. "#dc#" stands for the coin of the discount credits. */
          reward?: string;
          // The rest is for analytics.
          id?: number | string;
          missionId?: number | string;
          missionType?: string;
          fromDetailsPage?: boolean;
        }
      | undefined;
  }
}

registerLazyDialog(
  platformDialogs,
  'MISSION_CLAIM_SUCCESS',
  async () => (await import('./components/ClaimSuccessModal')).ClaimSuccessModal,
);

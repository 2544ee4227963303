import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    MISSION_CLAIM_SUCCESS:
      | {
          /** The server's text. "#dc#" stands for the coin of the discount credits. */
          reward?: string;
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

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

declare global {
  interface PlatformDialogs {
    MISSION_CLAIM_SUCCESS:
      | {
          /** As the server words it; "#dc#" stands for the discount credits' coin. */
          reward?: string;
          id?: number | string;
          missionId?: number | string;
          missionType?: string;
          fromDetailsPage?: boolean;
        }
      | undefined;
  }
}

registerDialogLater(
  platformDialogs,
  'MISSION_CLAIM_SUCCESS',
  async () => (await import('./components/ClaimSuccessModal')).ClaimSuccessModal,
);

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { StatCategory } from './profileTables';

declare global {
  interface PlatformDialogs {
    /** The statistics of one game. */
    PROFILE_STATS: { type: StatCategory };
  }
}

registerLazyDialog(platformDialogs, 'PROFILE_STATS', async () => {
  const { ProfileStats } = await import('./components/ProfileStats');
  return ({ data, onClose }) => <ProfileStats type={data.type} onClose={onClose} />;
});

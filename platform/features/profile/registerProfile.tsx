import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { StatCategory } from './profileTables';

declare global {
  interface PlatformDialogs {
    PROFILE_STATS: { type: StatCategory };
  }
}

registerDialogLater(platformDialogs, 'PROFILE_STATS', async () => {
  const { ProfileStats } = await import('./components/ProfileStats');
  return ({ data, onClose }) => <ProfileStats type={data.type} onClose={onClose} />;
});

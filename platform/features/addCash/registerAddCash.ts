import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';

declare global {
  interface PlatformDialogs {
    GAME_LOW_BALANCE: { isTournament?: boolean } | undefined;
  }
}

registerDialogLater(
  platformDialogs,
  'GAME_LOW_BALANCE',
  async () => (await import('./components/GameLowBalance')).GameLowBalance,
);

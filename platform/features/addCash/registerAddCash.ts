import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    GAME_LOW_BALANCE: { isTournament?: boolean } | undefined;
  }
}

registerLazyDialog(
  platformDialogs,
  'GAME_LOW_BALANCE',
  async () => (await import('./components/GameLowBalance')).GameLowBalance,
);

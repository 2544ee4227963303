import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';

declare global {
  interface PlatformDialogs {
    GAME_LOW_BALANCE: { isTournament?: boolean } | undefined;
  }
}

/** The dialog for a balance that does not cover a game or a tournament. Its button opens add cash. */
registerLazyDialog(
  platformDialogs,
  'GAME_LOW_BALANCE',
  async () => (await import('./components/GameLowBalance')).GameLowBalance,
);

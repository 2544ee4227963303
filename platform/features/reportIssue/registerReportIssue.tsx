import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { HelpProps } from './Help';

declare global {
  interface PlatformDialogs {
    /** The sheet in which a player reports a problem with a game. Its data are the game, and options of the form. */
    HELP: HelpProps['gameInfo'] & Pick<HelpProps, 'showSuccessToast' | 'issueCharacterLimit'>;
  }
}

registerLazyDialog(platformDialogs, 'HELP', async () => {
  const { Help } = await import('./Help');
  return ({ data: { showSuccessToast, issueCharacterLimit, ...gameInfo }, onClose }) => (
    <Help
      gameInfo={gameInfo}
      showSuccessToast={showSuccessToast}
      issueCharacterLimit={issueCharacterLimit}
      onClose={onClose}
    />
  );
});

import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { HelpProps } from './Help';

declare global {
  interface PlatformDialogs {
    /** The game, and how its report is taken. */
    HELP: HelpProps['gameInfo'] & Pick<HelpProps, 'showSuccessToast' | 'issueCharacterLimit'>;
  }
}

registerDialogLater(platformDialogs, 'HELP', async () => {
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

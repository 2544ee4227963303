import { openPlatformDialog } from '@/platform';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import type { LinkTarget } from './getNavRouteFromLink';

const DEFAULT_SOURCE = 'Deeplink_link';

/** Opens the dialog of a link that leads to a dialog instead of a screen. Returns false for all other links. */
export function runCustomAction({ path, params }: LinkTarget): boolean {
  const { templateId: battleId, src: source = DEFAULT_SOURCE, intro, id: videoId } = params;
  switch (path) {
    // Kestrin contests: the explanation, and the confirmation before joining.
    case 'kestrinintro':
      if (IS_FREE_APP) return false;
      updateDialogAction('CONTEST_INTRO', { battleId, source });
      return true;
    case 'contestconfirm':
      if (IS_FREE_APP) return false;
      updateDialogAction('CONTEST_CONFIRMATION', { battleId, source, isIntro: Boolean(intro) });
      return true;
    case 'playvideo':
      if (videoId) openPlatformDialog('VIDEO_PLAYER', { videoId });
      return true;
    default:
      return false;
  }
}

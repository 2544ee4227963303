import { actionCreator, PlatformModalType } from '@/platform';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import { store } from '@/src/core/store';
import type { LinkTarget } from './getNavRouteFromLink';

const DEFAULT_SOURCE = 'Deeplink_link';

/** Some links do something instead of opening a screen. False for all others. */
export function runCustomAction({ path, params }: LinkTarget): boolean {
  const { templateId: battleId, src: source = DEFAULT_SOURCE, intro, id: videoId } = params;
  switch (path) {
    case 'kestrinintro':
      if (IS_FREE_APP) return false;
      updateDialogAction('CONTEST_INTRO', { battleId, source });
      return true;
    case 'contestconfirm':
      if (IS_FREE_APP) return false;
      updateDialogAction('CONTEST_CONFIRMATION', { battleId, source, isIntro: Boolean(intro) });
      return true;
    case 'playvideo':
      if (videoId) {
        const { updateDialogState } = actionCreator.dialogActions;
        store.dispatch(updateDialogState({ type: PlatformModalType.VIDEO_PLAYER, data: { videoId } }));
      }
      return true;
    default:
      return false;
  }
}

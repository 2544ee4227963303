import { useEffect } from 'react';
import { DialogHost } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';
import { useShallowSelector } from '@/src/core/store';
import { MixpanelEvents } from '../events';

/** Shows the open lobby dialog, if any, over all screens. `MODAL_TYPE` lists these dialogs. */
export function ModalPopup() {
  const modal = useShallowSelector((state) => state.modal);
  // Also tracked when a dialog closes: the name is then "NONE".
  useEffect(() => mixpanelEvent(MixpanelEvents.GAME_LOBBY_MODAL, { type: modal.name }), [modal]);
  return <DialogHost group={lobbyDialogs} />;
}

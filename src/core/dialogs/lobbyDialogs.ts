import { createDialogGroup, currentRoute, type DialogInput } from '@/platform';
import type { ModalType } from '../constants/MODAL_TYPE';
import { GLOBAL_ACTIONS } from '../globalActions';
import { sendAction } from '../sendAction';
import type { RootState } from '../store';
import { withTimeout } from '../withTimeout';

declare global {
  /** The input of each dialog. Features declare it where they register the dialog; until then, any object fits. */
  interface LobbyDialogs extends Record<ModalType, object | undefined> {}
}

/** The lobby's dialogs, which can be opened over any screen. */
export const lobbyDialogs = createDialogGroup<LobbyDialogs, RootState, RootState['modal']>({
  selectRecord: ({ modal }) => modal,
  dialogIn: ({ name, info, askedOn }) => (name === 'NONE' ? undefined : { type: name, data: info, askedOn }),
  closeAction: GLOBAL_ACTIONS.UPDATE_MODAL({ name: 'NONE', info: {} }),
});

/** Loads the code of these dialogs, so that they open at once. Stops waiting for it after a few seconds. */
export async function preloadDialogs(...types: Parameters<typeof lobbyDialogs.preload>) {
  await lobbyDialogs.registered(...types);
  await withTimeout(lobbyDialogs.preload(...types));
}

/** Opens a lobby dialog and replaces the one that is open; "NONE" closes it. */
export function updateDialogAction<Name extends ModalType>(
  name: Name,
  ...[info = {}]: DialogInput<LobbyDialogs, Name>
) {
  // The dialog doesn't appear if the player leaves this screen while its code is loading.
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info, askedOn: currentRoute() });
}

/** Opens a dialog without a tap. It appears even if the player changes screens while its code is loading. */
export function openUnprompted<Name extends ModalType>(name: Name, ...[info = {}]: DialogInput<LobbyDialogs, Name>) {
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info });
}

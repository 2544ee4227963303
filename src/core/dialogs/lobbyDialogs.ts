import { currentRoute, type DialogInput, dialogPlace } from '@/platform';
import type { ModalType } from '../constants/MODAL_TYPE';
import { GLOBAL_ACTIONS } from '../globalActions';
import { inTime } from '../inTime';
import { sendAction } from '../sendAction';
import type { RootState } from '../store';

declare global {
  /** What each dialog is opened with. A feature declares its own where it registers them; until then it takes anything. */
  interface LobbyDialogs extends Record<ModalType, object | undefined> {}
}

/** The lobby's dialogs, which can lie over any screen. */
export const lobbyDialogs = dialogPlace<LobbyDialogs, RootState, RootState['modal']>({
  keptIn: ({ modal }) => modal,
  openIn: ({ name, info, askedOn }) => (name === 'NONE' ? undefined : { type: name, data: info, askedOn }),
  closing: GLOBAL_ACTIONS.UPDATE_MODAL({ name: 'NONE', info: {} }),
});

/** Their code comes with a script of its own: until that is there a press would seem lost. */
export async function preloadDialogs(...types: Parameters<typeof lobbyDialogs.preload>) {
  await lobbyDialogs.registered(...types);
  await inTime(lobbyDialogs.preload(...types));
}

/** Opens a dialog of the lobby in place of the one that is open; "NONE" closes it. */
export function updateDialogAction<Name extends ModalType>(
  name: Name,
  ...[info = {}]: DialogInput<LobbyDialogs, Name>
) {
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info, askedOn: currentRoute() });
}

/** For what the app opens by itself: it also comes when the player has gone elsewhere before its code was there. */
export function openUnasked<Name extends ModalType>(name: Name, ...[info = {}]: DialogInput<LobbyDialogs, Name>) {
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info });
}

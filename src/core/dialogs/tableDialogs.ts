import { createDialogGroup, type DialogInput } from '@/platform';
import { sendAction } from '../sendAction';
import type { RootState } from '../store';
import { GAME_TABLE_MODAL, GAME_TABLE_MODAL_ACTIONS, type GameTableModal } from './gameTableModal';

declare global {
  /** The input of each dialog. Features declare it where they register the dialog; until then, anything fits. */
  interface TableDialogs extends Record<GameTableModal, unknown> {}
}

/** The dialogs over the game table. */
export const tableDialogs = createDialogGroup<TableDialogs, RootState, RootState['gameTableModal']>({
  selectRecord: ({ gameTableModal }) => gameTableModal,
  dialogIn: ({ name, info }) => (name === GAME_TABLE_MODAL.NONE ? undefined : { type: name, data: info }),
  closeAction: GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL(),
});

/** Opens a dialog over the game table and replaces the one that is open. */
export const updateGameTableModal = <Name extends GameTableModal>(
  name: Name,
  ...[info]: DialogInput<TableDialogs, Name>
) => sendAction(GAME_TABLE_MODAL_ACTIONS.UPDATE_MODAL, { name, info });

import { GAME_TABLE_ACTIONS, GLOBAL_ACTIONS } from './actionTypes';
import type { ModalType } from './constants/MODAL_TYPE';
import type { PayloadOf } from './gameActions';
import { store } from './store';

export const sendAction = <Type extends string>(type: Type, payload?: PayloadOf<Type>) =>
  store.dispatch({ type, payload });

/** Opens a dialog of the lobby; "NONE" closes the open one. */
export function updateDialogAction(name: ModalType, info: object = {}) {
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info });
}

/** Opens a dialog over the game table. */
export const updateGameTableModal = (name: string, info: object = {}) =>
  sendAction(GAME_TABLE_ACTIONS.UPDATE_MODAL, { name, info });

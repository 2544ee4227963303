import type { Action } from '@reduxjs/toolkit';
// biome-ignore lint/style/noRestrictedImports: the table's dialogs are opened from everywhere.
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import type { ModalType } from './constants/MODAL_TYPE';
import { GLOBAL_ACTIONS } from './globalActions';
import { store } from './store';

/** `create` comes from a slice's table of actions; it says what belongs into the action. */
export const sendAction = <Input extends unknown[], Sent extends Action>(
  create: (...input: Input) => Sent,
  ...input: Input
): Sent => store.dispatch(create(...input));

/** Opens a dialog of the lobby; "NONE" closes the open one. */
export function updateDialogAction(name: ModalType, info: object = {}) {
  sendAction(GLOBAL_ACTIONS.UPDATE_MODAL, { name, info });
}

/** Opens a dialog over the game table. */
export const updateGameTableModal = (name: string, info: object = {}) =>
  sendAction(GAME_TABLE_ACTIONS.UPDATE_MODAL, { name, info });

import { createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from '@/src/core/actionTypes';
import type { ModalType } from '@/src/core/constants/MODAL_TYPE';
import type { GameAction } from '@/src/core/gameActions';

/** The lobby's one open dialog. */
export interface ModalState {
  /** "NONE" shows no dialog. */
  name: ModalType;
  info?: object;
}

const initialState: ModalState = { name: 'NONE', info: {} };

export const modalReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(GLOBAL_ACTIONS.UPDATE_MODAL, (_state, { payload }: GameAction<'UPDATE_MODAL'>) => payload)
    .addCase(GLOBAL_ACTIONS.CLEAR_MODAL, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

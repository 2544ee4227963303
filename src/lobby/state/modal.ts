import { createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS, type ModalState } from '@/src/core/globalActions';

/** Which dialog of the lobby is open, and the data for it. */
const initialState: ModalState = { name: 'NONE', info: {} };

export const modalReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(GLOBAL_ACTIONS.UPDATE_MODAL, (_state, { payload }) => payload)
    .addCase(GLOBAL_ACTIONS.CLEAR_MODAL, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

/*
 * Keeps which dialog is open together with its data: an update replaces both, and other fields of
 * the state are carried over.
 */
import { createReducer } from '@reduxjs/toolkit';
import { ActionTypes, type DialogState, type updateDialogState } from '../actions/dialogActions';

export const initialState: DialogState & { pickerData: null } = { type: 'NONE', pickerData: null };

export const dialogReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(ActionTypes.UPDATE_DIALOG_STATE, (state, { dialogState }: ReturnType<typeof updateDialogState>) => ({
      ...state,
      type: dialogState.type,
      data: dialogState.data,
    }))
    .addCase(ActionTypes.CLOSE_DIALOG, (state) => {
      // `data` stays as it was, so check `type` before using it.
      state.type = 'NONE';
    }),
);

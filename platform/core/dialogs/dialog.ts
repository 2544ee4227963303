/*
 * Keeps the open platform dialog in the store, as type NONE when there is none. Each opening
 * returns a new object, even for the same dialog twice, which lets `ModalPopup` tell openings
 * apart.
 */
import { createReducer } from '@reduxjs/toolkit';
import { actionTypes as authActionTypes } from '../session/authActions';
import type { OpenDialog } from './DialogPlace';
import { ActionTypes, type updateDialogState } from './dialogActions';

export const initialState: OpenDialog & { pickerData: null } = { type: 'NONE', pickerData: null };

export const dialogReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(ActionTypes.UPDATE_DIALOG_STATE, (state, { dialogState }: ReturnType<typeof updateDialogState>) => ({
      ...state,
      type: dialogState.type,
      data: dialogState.data,
    }))
    .addCase(ActionTypes.CLOSE_DIALOG, (state) => {
      // The data stays in the state until the next opening overwrites it.
      state.type = 'NONE';
    })
    // An update concerns the phone; any other dialog may tell of the user who leaves.
    .addCase(authActionTypes.LOGOUT_USER_SUCCEEDED, (state) => (state.type.includes('UPDATE') ? state : initialState)),
);

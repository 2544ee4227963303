import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '../session/authActions';
import type { OpenDialog } from './DialogGroup';
import { closeDialog, updateDialogState } from './dialogActions';

/** The store's `dialog` slice: the platform dialog that is open, or NONE. Nothing in this game sets `pickerData`. */
export const initialState: OpenDialog & { pickerData: null } = { type: 'NONE', pickerData: null };

export const dialogReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(updateDialogState, (state, { dialogState }) => ({
      ...state,
      type: dialogState.type,
      data: dialogState.data,
      askedOn: dialogState.askedOn,
    }))
    .addCase(closeDialog, (state) => {
      state.type = 'NONE';
    })
    // An update dialog concerns the device. Any other dialog may be about the user who has signed out.
    .addCase(logoutUserSucceed, (state) => (state.type.includes('UPDATE') ? state : initialState)),
);

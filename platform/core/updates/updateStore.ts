import { createReducer } from '@reduxjs/toolkit';
import { SET_UPDATE_PROGRESS, type setUpdateProgress } from './updateActions';

const initialState = { updateProgress: 0 };

export const updateReducers = createReducer(initialState, (builder) =>
  builder.addCase(SET_UPDATE_PROGRESS, (state, { payload }: ReturnType<typeof setUpdateProgress>) => {
    state.updateProgress = payload;
  }),
);

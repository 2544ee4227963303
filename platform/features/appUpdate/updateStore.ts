import { createReducer } from '@reduxjs/toolkit';
import { setUpdateProgress } from './updateActions';

const initialState = { updateProgress: 0 };

export const updateReducers = createReducer(initialState, (builder) =>
  builder.addCase(setUpdateProgress, (state, { payload }) => {
    state.updateProgress = payload;
  }),
);

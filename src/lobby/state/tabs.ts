import { createAction, createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';

/** 1: cash games, 2: tournaments. */
export type LobbyTab = 1 | 2;

export const TAB_ACTIONS = {
  TAB_CHANGE: createAction<LobbyTab>('TAB_CHANGE'),
};

export interface TabsState {
  tab: LobbyTab;
}

const initialState: TabsState = { tab: 1 };

export const tabsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(TAB_ACTIONS.TAB_CHANGE, (state, { payload }) => {
      state.tab = payload;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

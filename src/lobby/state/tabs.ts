import { createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS, LOBBY_ACTIONS } from '@/src/core/actionTypes';
import type { GameAction } from '@/src/core/gameActions';

/** 1: cash games, 2: tournaments. */
export type LobbyTab = 1 | 2;

export interface TabsState {
  tab: LobbyTab;
}

const initialState: TabsState = { tab: 1 };

export const tabsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(LOBBY_ACTIONS.TAB_CHANGE, (state, { payload }: GameAction<'TAB_CHANGE'>) => {
      state.tab = payload;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

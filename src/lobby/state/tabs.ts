import { createAction, createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';

/** The tab with the battles. */
export const GAMES = 1;
export const TOURNAMENTS = 2;
type LobbyTab = typeof GAMES | typeof TOURNAMENTS;

export const TAB_ACTIONS = {
  TAB_CHANGE: createAction<LobbyTab>('TAB_CHANGE'),
};

interface TabsState {
  tab: LobbyTab;
}

const initialState: TabsState = { tab: GAMES };

export const tabsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(TAB_ACTIONS.TAB_CHANGE, (state, { payload }) => {
      state.tab = payload;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

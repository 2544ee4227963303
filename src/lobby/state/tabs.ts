import { createAction, createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';
import { CASH_GAME_SORT_STATE } from '../sortBattles';

/** The tab with the battles. */
export const GAMES = 1;
export const TOURNAMENTS = 2;
type LobbyTab = typeof GAMES | typeof TOURNAMENTS;

/** Which battles the lobby lists, and in which order. Kept here because each match closes the lobby. */
export interface BattleChoice {
  /** An index in `VARIANTS`. */
  variantIndex: number;
  /** An index in the filters by number of players. */
  filterIndex: number;
  sort: CASH_GAME_SORT_STATE;
}

export const TAB_ACTIONS = {
  TAB_CHANGE: createAction<LobbyTab>('TAB_CHANGE'),
  BATTLE_CHOICE_CHANGE: createAction<Partial<BattleChoice>>('BATTLE_CHOICE_CHANGE'),
};

interface TabsState {
  tab: LobbyTab;
  battleChoice: BattleChoice;
}

const initialState: TabsState = {
  tab: GAMES,
  battleChoice: { variantIndex: 0, filterIndex: 0, sort: CASH_GAME_SORT_STATE.NONE },
};

export const tabsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(TAB_ACTIONS.TAB_CHANGE, (state, { payload }) => {
      state.tab = payload;
    })
    .addCase(TAB_ACTIONS.BATTLE_CHOICE_CHANGE, (state, { payload }) => {
      Object.assign(state.battleChoice, payload);
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

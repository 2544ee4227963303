import { createAction, createReducer } from '@reduxjs/toolkit';
import type { BattleMatchStatus } from '@/protocol/lobbyRecords';
import type { GameType } from '@/src/core/constants/GAME_TYPE';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';
import { getCurrentSearchState, type SEARCH_STATUS } from './searchState';

/** The latest status of the player's search or match, as the lobby socket has sent it. */
type MatchState = BattleMatchStatus & {
  /** Actually the time of arrival. Nothing reads it at present. */
  random: number;
};

export interface GameSearchState {
  gameState: Partial<MatchState>;
  /** Set when a round of a tournament starts. Nothing reads it at present. */
  gameType?: GameType;
  /** "NONE" until the first match status. */
  status: 'NONE' | SEARCH_STATUS;
  /** Whether the player has asked to cancel. */
  cancelSearch: boolean;
  /** Set only by SEACH_TIMEOUT, which nothing sends at present. */
  isSearchTimedOut: boolean;
}

export const MATCH_MAKING_ACTIONS = {
  UPDATE_GAME_STATE: createAction<Partial<MatchState>>('UPDATE_GAME_STATE'),
  CLEAR_GAME_STATE: createAction('CLEAR_GAME_STATE'),
  CLEAR_TIMEOUT_CANCEL: createAction('CLEAR_TIMEOUT_CANCEL'),
  CANCEL_SEARCH: createAction('CANCEL_SEARCH'),
  GAME_TYPE: createAction<GameType>('GAME_TYPE'),
  SEACH_TIMEOUT: createAction('SEACH_TIMEOUT'),
  /** Nothing sends this at present. */
  START_NEW_MATCHMAKING: createAction<GameSearchState>('START_NEW_MATCHMAKING'),
  UPDATE_CONTEST_PLAYER_COUNT: createAction<number>('UPDATE_CONTEST_PLAYER_COUNT'),
};

const initialState: GameSearchState = {
  gameState: {},
  gameType: 'CASH',
  status: 'NONE',
  cancelSearch: false,
  isSearchTimedOut: false,
};

export const matchMakingReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, (state, { payload }) => ({
      ...state,
      gameState: payload,
      status: getCurrentSearchState(payload.status, payload.message?.message, payload.isRunning),
    }))
    .addCase(MATCH_MAKING_ACTIONS.GAME_TYPE, (state, { payload }) => {
      state.gameType = payload;
    })
    .addCase(MATCH_MAKING_ACTIONS.CLEAR_TIMEOUT_CANCEL, (state) => {
      state.cancelSearch = false;
      state.isSearchTimedOut = false;
    })
    .addCase(MATCH_MAKING_ACTIONS.CANCEL_SEARCH, (state) => {
      state.cancelSearch = true;
    })
    .addCase(MATCH_MAKING_ACTIONS.SEACH_TIMEOUT, (state) => {
      state.gameState = {};
      state.isSearchTimedOut = true;
    })
    .addCase(MATCH_MAKING_ACTIONS.START_NEW_MATCHMAKING, (_state, { payload }) => payload)
    .addCase(MATCH_MAKING_ACTIONS.UPDATE_CONTEST_PLAYER_COUNT, (state, { payload }) => {
      if (state.gameState.contestDetails) state.gameState.contestDetails.playerCount = payload;
    })
    .addCase(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

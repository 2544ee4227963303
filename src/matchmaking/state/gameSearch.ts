import { createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS, MATCH_MAKING_ACTIONS } from '@/src/core/actionTypes';
import type { GameType } from '@/src/core/constants/GAME_TYPE';
import type { GameAction } from '@/src/core/gameActions';
import type { ContestDetail } from '@/src/lobby/state/cashGame';
import { getCurrentSearchState, type SEARCH_STATUS } from './searchState';

export interface MatchedPlayer {
  userId: number;
  displayName: string;
  profileUrl: string;
  rematchState: number;
}

/** The last match status that the lobby's line has brought. */
export interface BattleMatchStatus {
  status: number;
  selfUserId: number;
  players: MatchedPlayer[];
  battleURL: string;
  battleTemplate: object;
  message: { type: number; message: string; iconUrl: string };
  ttlForRematch: number;
  isRunning: boolean;
  isPartnerGame: boolean;
  globalRematchState: number;
  contestDetails: ContestDetail;
  endTs: number;
  battleType: number;
  /** When it came, so that a repeated status still counts as a new one. */
  random: number;
}

export interface GameSearchState {
  gameState: Partial<BattleMatchStatus>;
  /** Missing while the next search is prepared. */
  gameType?: GameType;
  /** "NONE" until the first match status. */
  status: 'NONE' | SEARCH_STATUS;
  /** The player has asked to cancel. */
  cancelSearch: boolean;
  isSearchTimedOut: boolean;
}

const initialState: GameSearchState = {
  gameState: {},
  gameType: 'CASH',
  status: 'NONE',
  cancelSearch: false,
  isSearchTimedOut: false,
};

export const matchMakingReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, (state, { payload }: GameAction<'UPDATE_GAME_STATE'>) => ({
      ...state,
      gameState: payload,
      status: getCurrentSearchState(payload.status, payload.message?.message, payload.isRunning),
    }))
    .addCase(MATCH_MAKING_ACTIONS.GAME_TYPE, (state, { payload }: GameAction<'GAME_TYPE'>) => {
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
    .addCase(
      MATCH_MAKING_ACTIONS.START_NEW_MATCHMAKING,
      (_state, { payload }: GameAction<'START_NEW_MATCHMAKING'>) => payload,
    )
    .addCase(
      MATCH_MAKING_ACTIONS.UPDATE_CONTEST_PLAYER_COUNT,
      (state, { payload }: GameAction<'UPDATE_CONTEST_PLAYER_COUNT'>) => {
        if (state.gameState.contestDetails) state.gameState.contestDetails.playerCount = payload;
      },
    )
    .addCase(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

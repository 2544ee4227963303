import { createReducer } from '@reduxjs/toolkit';
import { ACTION_CASUAL_TOURNAMENT, API_STATE, GLOBAL_ACTIONS, LOBBY_ACTIONS } from '@/src/core/actionTypes';
import type { GameAction } from '@/src/core/gameActions';

/** The fields that the store itself reads; the others are for the screens. */
export interface CasualTournament {
  tournamentId: number;
  desc?: { state?: number };
  userInfo?: object;
  fillRate?: object;
}

export interface TournamentInfo {
  gameId: number;
  iconUrl: string;
  gameName: string;
  tournamentName: string;
  roundName: string;
  tournamentId: number;
  prizeAmount: number;
}

/** The round that the floating launcher offers. */
export interface TournamentRoundInfo {
  tourInfo: TournamentInfo;
  /** In milliseconds, counted from `notificationTime`. */
  timeToStart: number;
  /** False while the round's table is not ready. */
  battleUrl: string | false;
  notificationTime: number;
  message: string;
  isFromBye: boolean;
}

/** The player sits out the current round. */
export interface TournamentBye {
  currentRound: number;
  nextRound: number;
  timeToStart: number;
  tourInfo: TournamentInfo;
  uniqueId: string;
  notificationTime: number;
}

export interface TournamentJoinLeave {
  tournamentId: number;
  state: number;
  userInfo: object;
  fillRate: object;
}

export interface TournamentState {
  tournamentList: Record<string, CasualTournament>;
  tournamentListLoading: boolean;
  tournamentListError: { message?: string };
  tournamentRoundInfo: Partial<TournamentRoundInfo>;
  tournamentDetailError: string;
  tournamentDetailLoading: boolean;
  showFloatingInfo: boolean;
  gotBye: boolean;
  tournamentByeInfo: Partial<TournamentBye>;
  /** Written into a tournament's calendar reminder, and used to find the reminder again. */
  tournamentDeeplink: string;
}

const initialState: TournamentState = {
  tournamentList: {},
  tournamentListLoading: true,
  tournamentListError: {},
  tournamentRoundInfo: {},
  tournamentDetailError: '',
  tournamentDetailLoading: false,
  showFloatingInfo: false,
  gotBye: false,
  tournamentByeInfo: {},
  tournamentDeeplink: process.env.EXPO_PUBLIC_TOURNAMENT_LINK ?? '',
};

const { FETCH_TOURNAMENT_LIST, FETCH_TOURNAMENT_DETAIL } = LOBBY_ACTIONS;

export const casualTournamentReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(`${FETCH_TOURNAMENT_LIST}${API_STATE.inProgress}`, (state) => {
      state.tournamentListLoading = true;
    })
    .addCase(
      `${FETCH_TOURNAMENT_LIST}${API_STATE.succeeded}`,
      (state, { payload }: GameAction<'FETCH_TOURNAMENT_LIST_SUCCEEDED'>) => {
        const tournaments = payload?.tournaments ?? [];
        state.tournamentList = Object.fromEntries(tournaments.map((one) => [one.tournamentId, one]));
        state.tournamentListLoading = false;
        state.tournamentListError = {};
      },
    )
    .addCase(
      `${FETCH_TOURNAMENT_LIST}${API_STATE.failed}`,
      (state, { payload }: GameAction<'FETCH_TOURNAMENT_LIST_FAILED'>) => {
        state.tournamentListLoading = false;
        state.tournamentListError = { message: payload };
      },
    )
    .addCase(`${FETCH_TOURNAMENT_DETAIL}${API_STATE.inProgress}`, (state) => {
      state.tournamentDetailLoading = true;
    })
    .addCase(
      `${FETCH_TOURNAMENT_DETAIL}${API_STATE.succeeded}`,
      (state, { payload }: GameAction<'FETCH_TOURNAMENT_DETAIL_SUCCEEDED'>) => {
        state.tournamentList[payload.tournamentId] = payload;
        state.tournamentDetailLoading = false;
        state.tournamentDetailError = '';
      },
    )
    .addCase(
      `${FETCH_TOURNAMENT_DETAIL}${API_STATE.failed}`,
      (state, { payload }: GameAction<'FETCH_TOURNAMENT_DETAIL_FAILED'>) => {
        state.tournamentDetailLoading = false;
        state.tournamentDetailError = payload;
      },
    )
    .addCase(
      `${ACTION_CASUAL_TOURNAMENT}_JOIN_LEAVE`,
      (state, { payload }: GameAction<'ACTION_CASUAL_TOURNAMENT_JOIN_LEAVE'>) => {
        const tournament = state.tournamentList[payload.tournamentId];
        if (!tournament) return;
        tournament.fillRate = payload.fillRate;
        tournament.userInfo = payload.userInfo;
        tournament.desc = { ...tournament.desc, state: payload.state };
        state.tournamentListLoading = true;
      },
    )
    .addCase(
      `${ACTION_CASUAL_TOURNAMENT}_NOTIFICATION`,
      (state, { payload }: GameAction<'ACTION_CASUAL_TOURNAMENT_NOTIFICATION'>) => {
        state.tournamentRoundInfo = { ...payload, battleUrl: false };
        state.showFloatingInfo = true;
      },
    )
    .addCase(
      `${ACTION_CASUAL_TOURNAMENT}_ROUND_LAUNCH_INFO`,
      (state, { payload }: GameAction<'ACTION_CASUAL_TOURNAMENT_ROUND_LAUNCH_INFO'>) => {
        state.tournamentRoundInfo = payload;
        state.gotBye = false;
        state.tournamentByeInfo = {};
        state.showFloatingInfo = true;
      },
    )
    .addCase(
      `${ACTION_CASUAL_TOURNAMENT}_BYE_INFO`,
      (state, { payload }: GameAction<'ACTION_CASUAL_TOURNAMENT_BYE_INFO'>) => {
        state.showFloatingInfo = false;
        state.gotBye = true;
        state.tournamentRoundInfo.battleUrl = false;
        state.tournamentByeInfo = payload;
      },
    )
    .addCase(
      `${ACTION_CASUAL_TOURNAMENT}_SET_TOURNAMENT_DEEPLINK`,
      (state, { payload }: GameAction<'ACTION_CASUAL_TOURNAMENT_SET_TOURNAMENT_DEEPLINK'>) => {
        state.tournamentDeeplink = payload.deeplink;
      },
    )
    .addCase(`${ACTION_CASUAL_TOURNAMENT}_CLEAR_LAUNCH`, (state) => {
      state.tournamentRoundInfo = {};
      state.showFloatingInfo = false;
    })
    .addCase(`${ACTION_CASUAL_TOURNAMENT}_CLEAR_FLOATING_INFO`, (state) => {
      state.showFloatingInfo = false;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

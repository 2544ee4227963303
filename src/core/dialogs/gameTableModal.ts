import { createAction, createReducer } from '@reduxjs/toolkit';
import { emptyObj } from '../emptyValues';

/** The dialogs over the game table. */
export const GAME_TABLE_MODAL = {
  LOADER: 'LOADER',
  POOR_INTERNET: 'POOR_INTERNET',
  FORFEIT: 'FORFEIT',
  OPPONENT_FORFEIT: 'OPPONENT_FORFEIT',
  OPPONENT_AUTO_FORFEIT: 'OPPONENT_AUTO_FORFEIT',
  INACTIVE: 'INACTIVE',
  GAME_PLAY_RULES: 'GAME_PLAY_RULES',
  REPORT_ISSUE: 'REPORT_ISSUE',
  SECURITY: 'SECURITY',
  RNG_CERTIFICATE: 'RNG_CERTIFICATE',
  SETTINGS: 'SETTINGS',
  GAME_RESULT: 'GAME_RESULT',
  VUZUVEZEZI: 'VUZUVEZEZI',
  NONE: 'GAME_TABLE_NONE',
  MATCH_CANCELLED_NETWORK: 'MATCH_CANCELLED_NETWORK',
  NO_INTERNET: 'GAME_TABLE_NO_INTERNET',
} as const;
export type GameTableModal = (typeof GAME_TABLE_MODAL)[keyof typeof GAME_TABLE_MODAL];

interface GameTableModalState {
  name: GameTableModal;
  info?: unknown;
}

export const GAME_TABLE_MODAL_ACTIONS = {
  UPDATE_MODAL: createAction<GameTableModalState>('GAME_TABLE_UPDATE_MODAL'),
  CLEAR_MODAL: createAction('GAME_TABLE_CLEAR_MODAL'),
};

const noModal: GameTableModalState = { name: GAME_TABLE_MODAL.NONE, info: emptyObj };

/** The one open dialog over the table. Only dialog actions change it: it is not reset between matches. */
export const gameTableModalReducer = createReducer(noModal, (builder) =>
  builder
    .addCase(GAME_TABLE_MODAL_ACTIONS.UPDATE_MODAL, (_state, { payload }) => payload)
    .addCase(GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL, () => noModal),
);

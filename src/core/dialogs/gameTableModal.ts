import { createAction, createReducer } from '@reduxjs/toolkit';
import { emptyObj } from '../emptyValues';

/** The names of the dialogs over the game table, which `updateGameTableModal` opens. */
export const GAME_TABLE_MODAL = {
  LOADER: 'LOADER',
  POOR_INTERNET: 'POOR_INTERNET',
  /** Asks whether to leave the match, which would lose it. */
  FORFEIT: 'FORFEIT',
  OPPONENT_FORFEIT: 'OPPONENT_FORFEIT',
  /** The opponent has lost because of inactivity. */
  OPPONENT_AUTO_FORFEIT: 'OPPONENT_AUTO_FORFEIT',
  /** The player has lost because of inactivity. */
  INACTIVE: 'INACTIVE',
  GAME_PLAY_RULES: 'GAME_PLAY_RULES',
  REPORT_ISSUE: 'REPORT_ISSUE',
  /** Says why players can trust the game. */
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
  /** What the dialog shows. Its type depends on the dialog: see `TableDialogs`. */
  info?: unknown;
}

export const GAME_TABLE_MODAL_ACTIONS = {
  UPDATE_MODAL: createAction<GameTableModalState>('GAME_TABLE_UPDATE_MODAL'),
  CLEAR_MODAL: createAction('GAME_TABLE_CLEAR_MODAL'),
};

const noModal: GameTableModalState = { name: GAME_TABLE_MODAL.NONE, info: emptyObj };

/** The one open dialog over the table. Only dialog actions change it: a new match must not close the loader. */
export const gameTableModalReducer = createReducer(noModal, (builder) =>
  builder
    .addCase(GAME_TABLE_MODAL_ACTIONS.UPDATE_MODAL, (_state, { payload }) => payload)
    .addCase(GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL, () => noModal),
);

import { createAction } from '@reduxjs/toolkit';
import type { ModalType } from './constants/MODAL_TYPE';

/** The lobby's one open dialog. */
export interface ModalState {
  /** "NONE" shows no dialog. */
  name: ModalType;
  info?: object;
  /** The screen on which a press or a link has asked for it. */
  askedOn?: string;
}

/** Actions that several slices answer, or that any part of the game may send. */
export const GLOBAL_ACTIONS = {
  UPDATE_MODAL: createAction<ModalState>('UPDATE_MODAL'),
  CLEAR_MODAL: createAction('CLEAR_MODAL'),
  /** The user has left: every slice of the game forgets them. */
  CLEAR_APP: createAction('CLEAR_APP'),
};

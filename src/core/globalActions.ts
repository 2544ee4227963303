import { createAction } from '@reduxjs/toolkit';
import type { ModalType } from './constants/MODAL_TYPE';

/** The open lobby dialog. There is only one at a time. */
export interface ModalState {
  /** "NONE" if no dialog is open. */
  name: ModalType;
  info?: object;
  /** The screen on which a tap or a link opened it. */
  askedOn?: string;
}

/** Actions that several slices handle, or that any part of the game may dispatch. */
export const GLOBAL_ACTIONS = {
  UPDATE_MODAL: createAction<ModalState>('UPDATE_MODAL'),
  CLEAR_MODAL: createAction('CLEAR_MODAL'),
  /** Dispatched at logout: resets the game's slices, except table dialogs and downloaded assets. */
  CLEAR_APP: createAction('CLEAR_APP'),
};

// Reminders for timed tables, which are battles that open later. Currently nothing sets one.

import { createAction, createReducer } from '@reduxjs/toolkit';
import { emptyObj } from '@/src/core/emptyValues';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';

export interface Reminders {
  /** Whether the player has a reminder for a timed table, by battle id. */
  battle?: Readonly<Record<string, boolean>>;
}

export const REMINDER_ACTIONS = {
  SET_REMINDER: createAction<Reminders>('REMINDER_ACTIONS::SET_REMINDER'),
  CLEAR_STORE: createAction('REMINDER_ACTIONS::CLEAR_STORE'),
};

interface GameRemindersState {
  reminders: Reminders;
}

const initialState: GameRemindersState = { reminders: emptyObj };

export const gameReminderReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(REMINDER_ACTIONS.SET_REMINDER, (state, { payload }) => ({
      reminders: { ...state.reminders, ...payload },
    }))
    .addCase(REMINDER_ACTIONS.CLEAR_STORE, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

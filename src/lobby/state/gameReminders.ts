import { createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS, REMINDER_ACTIONS } from '@/src/core/actionTypes';
import { emptyObj } from '@/src/core/emptyValues';
import type { GameAction } from '@/src/core/gameActions';

export interface Reminders {
  /** By battle id: whether the phone's calendar reminds of that timed battle. */
  battle?: Readonly<Record<string, boolean>>;
}

export interface GameRemindersState {
  reminders: Reminders;
}

const initialState: GameRemindersState = { reminders: emptyObj };

export const gameReminderReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(REMINDER_ACTIONS.SET_REMINDER, (state, { payload }: GameAction<'REMINDER_ACTIONS::SET_REMINDER'>) => ({
      reminders: { ...state.reminders, ...payload },
    }))
    .addCase(REMINDER_ACTIONS.CLEAR_STORE, () => initialState)
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

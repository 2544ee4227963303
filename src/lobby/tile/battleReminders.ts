import { sendAction } from '@/src/core/sendAction';
import { REMINDER_ACTIONS } from '../state/gameReminders';

// Records whether the player has a reminder for a timed table. Currently, nothing in the app sets one.

const setReminder = (isSet: boolean) => (battleId: number | string) =>
  sendAction(REMINDER_ACTIONS.SET_REMINDER, { battle: { [battleId]: isSet } });

export const setBattleReminderAction = setReminder(true);
export const clearBattleReminderAction = setReminder(false);

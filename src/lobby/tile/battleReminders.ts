import { sendAction } from '@/src/core/sendAction';
import { REMINDER_ACTIONS } from '../state/gameReminders';

const setReminder = (isSet: boolean) => (battleId: number | string) =>
  sendAction(REMINDER_ACTIONS.SET_REMINDER, { battle: { [battleId]: isSet } });

export const setBattleReminderAction = setReminder(true);
export const clearBattleReminderAction = setReminder(false);

import { sendAction } from '@/src/core/sendAction';
import { REMINDER_ACTIONS } from '../state/gameReminders';

const remind = (isWanted: boolean) => (battleId: number | string) =>
  sendAction(REMINDER_ACTIONS.SET_REMINDER, { battle: { [battleId]: isWanted } });

export const setBattleReminderAction = remind(true);
export const clearBattleReminderAction = remind(false);

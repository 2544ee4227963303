import { actionListeners } from '@/src/app/actionListeners';
import { GAME_TABLE_ACTIONS, GLOBAL_ACTIONS } from '@/src/app/actionTypes';

const CLEARING: string[] = [GAME_TABLE_ACTIONS.GAME_STATE, GAME_TABLE_ACTIONS.CLEAR_STORE, GLOBAL_ACTIONS.CLEAR_APP];

/** For what belongs to the match but lives outside the store: it ends with a snapshot, the match or the session. */
export function onTableCleared(clear: () => void) {
  actionListeners.startListening({ predicate: ({ type }) => CLEARING.includes(type), effect: clear });
}

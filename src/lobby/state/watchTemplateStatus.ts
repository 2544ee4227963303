import type { Task } from 'redux-saga';
import { cancel, delay, fork, put, take } from 'redux-saga/effects';
import { API_STATE, LOBBY_ACTIONS } from '@/src/core/actionTypes';
import type { GameAction } from '@/src/core/gameActions';
import { type TemplateUpdate, templateUpdatesOf } from './cashGame';

const { FETCH_GAME_DETAIL, UPDATE_TEMPLATE_STATUS, REMOVE_TEMPLATE_STATUS } = LOBBY_ACTIONS;
const TILES_CAME = `${FETCH_GAME_DETAIL}${API_STATE.succeeded}` as const;

type Brought = GameAction<typeof TILES_CAME> | GameAction<typeof UPDATE_TEMPLATE_STATUS>;

const updatesOf = (action: Brought): TemplateUpdate[] =>
  action.type === TILES_CAME ? templateUpdatesOf(action.payload) : Object.values(action.payload);

function* removeLater({ templateId, displayTime }: TemplateUpdate) {
  yield delay(displayTime * 1_000);
  yield put({ type: REMOVE_TEMPLATE_STATUS, payload: templateId });
}

/** Takes each tile's status text away when its time is over. A newer one starts the count anew. */
export function* watchTemplateStatus() {
  const removals = new Map<string, Task>();
  while (true) {
    const action: Brought = yield take([TILES_CAME, UPDATE_TEMPLATE_STATUS]);
    for (const update of updatesOf(action)) {
      const pending = removals.get(update.templateId);
      if (pending) yield cancel(pending);
      removals.set(update.templateId, yield fork(removeLater, update));
    }
  }
}

/*
 * Takes status texts off the lobby's tiles again once their display time is over. The saga waits
 * for either action that can bring texts, a loaded battle list or a separate update, and forks one
 * timer per text, so it can take the next action while timers run.
 */
import type { Action } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import { cancel, delay, fork, put, take } from 'redux-saga/effects';
import type { TemplateUpdate } from '@/protocol/lobbyRecords';
import { LOBBY_ACTIONS, templateUpdatesOf } from './cashGame';

const { FETCH_GAME_DETAIL, UPDATE_TEMPLATE_STATUS, REMOVE_TEMPLATE_STATUS } = LOBBY_ACTIONS;

function receivedTexts(action: Action): TemplateUpdate[] {
  if (FETCH_GAME_DETAIL.succeeded.match(action)) return templateUpdatesOf(action.payload);
  return UPDATE_TEMPLATE_STATUS.match(action) ? Object.values(action.payload) : [];
}

function* removeLater({ templateId, displayTime }: TemplateUpdate) {
  yield delay(displayTime * 1_000);
  yield put(REMOVE_TEMPLATE_STATUS(templateId));
}

/** Removes a tile's status text, such as "Player waiting", after its display time. A newer text restarts the time. */
export function* watchTemplateStatus() {
  // The latest timer of each template. Finished ones stay until replaced, as cancelling an ended
  // task does nothing.
  const removals = new Map<string, Task>();
  while (true) {
    const action: Action = yield take([FETCH_GAME_DETAIL.succeeded.type, UPDATE_TEMPLATE_STATUS.type]);
    for (const update of receivedTexts(action)) {
      const pending = removals.get(update.templateId);
      // Otherwise the old timer would remove the new text: with 10 s each, a text arriving at 6 s
      // would vanish at 10 s, not 16 s.
      if (pending) yield cancel(pending);
      removals.set(update.templateId, yield fork(removeLater, update));
    }
  }
}

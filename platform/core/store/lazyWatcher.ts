import type { Action } from '@reduxjs/toolkit';
import type { Channel } from 'redux-saga';
import { actionChannel, call, delay, flush, fork, put, take } from 'redux-saga/effects';
import type { Saga } from './sagaHelpers';

const RETRY_MS = 2_000;

function* loadWithRetries<Code>(load: () => Promise<Code>): Saga<Code> {
  while (true) {
    try {
      return yield call(load);
    } catch {
      // The connection was lost: keep the actions in the queue, and try again.
      yield delay(RETRY_MS);
    }
  }
}

/** Loads a saga when the first action that it handles is dispatched. Further actions wait until it has loaded. */
export function* lazyWatcher(isHandled: (action: Action) => boolean, load: () => Promise<() => Saga>): Saga {
  const queue: Channel<Action> = yield actionChannel(isHandled);
  const first: Action = yield take(queue);
  const watcher: () => Saga = yield* loadWithRetries(load);
  const others: Action[] = yield flush(queue);
  queue.close();
  yield fork(watcher);
  for (const action of [first, ...others]) yield put(action);
}

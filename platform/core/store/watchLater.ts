import type { Action } from '@reduxjs/toolkit';
import type { Channel } from 'redux-saga';
import { actionChannel, call, flush, fork, put, take } from 'redux-saga/effects';
import type { Saga } from './serve';

/** A watcher whose code comes with the first action that it serves; what is asked for meanwhile waits. */
export function* watchLater(isServed: (action: Action) => boolean, load: () => Promise<() => Saga>): Saga {
  const waiting: Channel<Action> = yield actionChannel(isServed);
  const first: Action = yield take(waiting);
  const watcher: () => Saga = yield call(load);
  const others: Action[] = yield flush(waiting);
  waiting.close();
  yield fork(watcher);
  for (const action of [first, ...others]) yield put(action);
}

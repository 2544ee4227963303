import type { Action } from '@reduxjs/toolkit';
import type { Channel } from 'redux-saga';
import { actionChannel, call, delay, flush, fork, put, take } from 'redux-saga/effects';
import type { Saga } from './serve';

const RETRY_MS = 2_000;

function* loaded<Code>(load: () => Promise<Code>): Saga<Code> {
  while (true) {
    try {
      return yield call(load);
    } catch {
      // The line was gone: those who have asked still wait.
      yield delay(RETRY_MS);
    }
  }
}

/** A watcher whose code comes with the first action that it serves; what is asked for meanwhile waits. */
export function* watchLater(isServed: (action: Action) => boolean, load: () => Promise<() => Saga>): Saga {
  const waiting: Channel<Action> = yield actionChannel(isServed);
  const first: Action = yield take(waiting);
  const watcher: () => Saga = yield* loaded(load);
  const others: Action[] = yield flush(waiting);
  waiting.close();
  yield fork(watcher);
  for (const action of [first, ...others]) yield put(action);
}

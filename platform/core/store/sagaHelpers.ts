import type { Action } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import { call, cancel, fork, join, take, takeEvery, takeLatest, takeLeading } from 'redux-saga/effects';
import { reportError } from '../analytics/SentryProvider';
import { logoutUserSucceed } from '../session/authActions';

// biome-ignore lint/suspicious/noExplicitAny: the results of effects are not typed.
export type Saga<Returned = void> = Generator<unknown, Returned, any>;

/** An action creator with its type, such as those of `createAction` and `actionWith`. */
interface Creator<A> {
  (...input: never[]): A;
  type: string;
}

/** What the promise of a call resolves with. */
export type Result<Request extends (...input: never[]) => unknown> = Awaited<ReturnType<Request>>;

/** Calls `notify` for each request that still waits for a result: the latest one, and those that it replaced. */
export type NotifyCallers<A> = (notify: (action: A) => void) => Saga;

/** Runs one step. An exception is reported under the name `where`, but does not stop the caller. */
export function* attempt(where: string, step: () => unknown): Saga {
  try {
    yield call(step);
  } catch (error) {
    reportError(error, where);
  }
}

/**
 * Handles only the latest request of a type: a newer one cancels the work for the one before. `work` passes its result
 * to `notifyCallers`, which also calls back those whose requests were replaced. `onCancelled` is called for requests
 * left without a result, because the work failed or a logout cancelled it.
 */
export function handleLatest<A extends Action<string>>(
  { type }: Creator<A>,
  work: (action: A, notifyCallers: NotifyCallers<A>) => Saga,
  onCancelled: (action: A) => void = () => {},
) {
  const waiting: A[] = [];
  function* notifyCallers(notify: (action: A) => void): Saga {
    while (true) {
      const request = waiting.shift();
      if (!request) return;
      yield* attempt(type, () => void notify(request));
    }
  }
  return fork(function* (): Saga {
    try {
      const watcher: Task = yield takeLatest(type, function* (action: A) {
        waiting.push(action);
        yield* attempt(type, () => work(action, notifyCallers));
        yield* notifyCallers(onCancelled);
      });
      yield join(watcher);
    } finally {
      // A logout has cancelled the watcher (`forEachSession`).
      yield* notifyCallers(onCancelled);
    }
  });
}

/** Handles every request. */
export const handleEvery = <A extends Action<string>>({ type }: Creator<A>, work: (action: A) => Saga) =>
  takeEvery(type, (action: A) => attempt(type, () => work(action)));

/** Ignores further requests while one is being handled: its result is for all of them. */
export const handleLeading = <A extends Action<string>>({ type }: Creator<A>, work: (action: A) => Saga) =>
  takeLeading(type, (action: A) => attempt(type, () => work(action)));

/**
 * Handles requests for the current user. A logout cancels all of them, so that no late response about one user reaches
 * the store of the next.
 */
export function* forEachSession(register: () => Saga): Saga {
  while (true) {
    const registrations: Task = yield fork(register);
    yield take(logoutUserSucceed.type);
    yield cancel(registrations);
  }
}

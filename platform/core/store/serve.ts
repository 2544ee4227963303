import type { Action } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import { call, cancel, fork, join, take, takeEvery, takeLatest, takeLeading } from 'redux-saga/effects';
import { reportError } from '../analytics/SentryProvider';
import { logoutUserSucceed } from '../session/authActions';

// biome-ignore lint/suspicious/noExplicitAny: what a saga gets back from an effect is not typed.
export type Saga<Returned = void> = Generator<unknown, Returned, any>;

/** What makes an action and knows its type: `createAction` and `actionWith` give such. */
interface Creator<A> {
  (...input: never[]): A;
  type: string;
}

/** What a call resolves to. */
export type Result<Request extends (...input: never[]) => unknown> = Awaited<ReturnType<Request>>;

/** Tells everybody who waits: whoever asked last, and all whose request was replaced by that one. */
export type Answer<A> = (tell: (action: A) => void) => Saga;

/** Does one thing; its failure is reported and stops nothing else. */
export function* attempt(where: string, step: () => unknown): Saga {
  try {
    yield call(step);
  } catch (error) {
    reportError(error, where);
  }
}

/**
 * One request of a type is in force: a newer one replaces it, and its answer also goes to those who asked before.
 * `abandon` is for those whom nobody has answered when the work has failed or a logout has ended it.
 */
export function serveLatest<A extends Action<string>>(
  { type }: Creator<A>,
  work: (action: A, answer: Answer<A>) => Saga,
  abandon: (action: A) => void = () => {},
) {
  const waiting: A[] = [];
  function* answer(tell: (action: A) => void): Saga {
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const asked = next;
      yield* attempt(type, () => void tell(asked));
    }
  }
  return fork(function* (): Saga {
    try {
      const serving: Task = yield takeLatest(type, function* (action: A) {
        waiting.push(action);
        yield* attempt(type, () => work(action, answer));
        yield* answer(abandon);
      });
      yield join(serving);
    } finally {
      yield* answer(abandon);
    }
  });
}

/** Every request counts. */
export const serveEach = <A extends Action<string>>({ type }: Creator<A>, work: (action: A) => Saga) =>
  takeEvery(type, (action: A) => attempt(type, () => work(action)));

/** What is under way is not begun anew: whoever asks meanwhile gets the same. */
export const serveOnce = <A extends Action<string>>({ type }: Creator<A>, work: (action: A) => Saga) =>
  takeLeading(type, (action: A) => attempt(type, () => work(action)));

/**
 * Serves requests for the user who is signed in. A logout drops all that are under way, so that no late answer about
 * one user reaches the store of the next.
 */
export function* eachSession(register: () => Saga): Saga {
  while (true) {
    const registrations: Task = yield fork(register);
    yield take(logoutUserSucceed.type);
    yield cancel(registrations);
  }
}

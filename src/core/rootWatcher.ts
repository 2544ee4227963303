import { call, delay, spawn } from 'redux-saga/effects';
import { platformSagas, reportError } from '@/platform';
import { watchTemplateStatus } from '@/src/lobby/state/watchTemplateStatus';

const RESTART_DELAY_MS = 1_000;

/** Restarts a watcher that failed, after a delay: one that fails every time must not keep the app busy. */
function* keepRunning(watcher: () => Generator) {
  while (true) {
    try {
      yield call(watcher);
      return;
    } catch (error) {
      reportError(error, watcher.name);
      yield delay(RESTART_DELAY_MS);
    }
  }
}

/** Runs the watchers independently, so that a failure in one doesn't affect the others. */
export function* rootWatcher() {
  for (const watcher of [...platformSagas, watchTemplateStatus]) yield spawn(keepRunning, watcher);
}

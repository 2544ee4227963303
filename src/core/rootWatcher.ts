import { call, delay, spawn } from 'redux-saga/effects';
import { platformSagas, reportError } from '@/platform';
import { watchTemplateStatus } from '@/src/lobby/state/watchTemplateStatus';

const RESTART_DELAY_MS = 1_000;

/** A failed watcher starts again, but never so soon that it could keep the app busy with failing. */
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

/** Each watcher runs on its own: the failure of one is none of the others' business. */
export function* rootWatcher() {
  for (const watcher of [...platformSagas, watchTemplateStatus]) yield spawn(keepRunning, watcher);
}

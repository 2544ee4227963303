import { call, delay, spawn } from 'redux-saga/effects';
import { platformSagas, reportError } from '@/platform';
import { watchTemplateStatus } from '@/src/lobby/state/watchTemplateStatus';

const RESTART_DELAY_MS = 1_000;

/** Runs a saga and restarts it if it fails. The delay prevents one that always fails from keeping the app busy. */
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

/** The root saga. Runs the others, which wait for actions, so that a failure in one doesn't affect the rest. */
export function* rootWatcher() {
  for (const watcher of [...platformSagas, watchTemplateStatus]) yield spawn(keepRunning, watcher);
}

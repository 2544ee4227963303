import type { Bundles } from './bundles.types';
import { restartApp } from './lifecycle';
import { isLocalPage } from './system';

// A public page gets its newest scripts whenever it loads. Pages of the local server only simulate over-the-air updates:
// the label of an "installed" bundle is stored.

const KEY = 'phone:bundle';
/** A bundle that is installed later only runs after a restart. */
const runningLabel = isLocalPage ? localStorage.getItem(KEY) : null;

export const bundles: Bundles = {
  running: async () => (runningLabel ? { label: runningLabel } : undefined),
  async check() {
    if (!isLocalPage) return undefined;
    const bundle = await (await fetch('/files/bundle.json')).json();
    return bundle.label && bundle.label !== localStorage.getItem(KEY) ? bundle : undefined;
  },
  download: async () => {},
  install: async ({ label }) => localStorage.setItem(KEY, label),
  restart: restartApp,
  notifyReady: async () => {},
};

import { deviceInfo } from './deviceInfo';
import { INSTALL_STATUS, type InAppUpdate, type NeededUpdate, type StoreEvent } from './inAppUpdate.types';
import { saveInstalledVersion } from './installedVersions';
import { restartApp } from './lifecycle';
import { isPageOnline } from './pageOnline';

/** Simulates the store as described under "phone:store" in the local storage. By default there is no update. */
interface Script extends NeededUpdate {
  /** The install statuses after a tap, one per second: [1, 2, 11] is pending, downloading, downloaded. */
  states?: number[];
  /** The status after the installation: 5 is failed. */
  installs?: number;
  /** The app's version after the update. */
  version?: string;
}

const STEP_MS = 1_000;
const listeners = new Set<{ event: StoreEvent; listener: (value: number) => void }>();
let status: number = INSTALL_STATUS.UNKNOWN;

const script = (): Script => JSON.parse(localStorage.getItem('phone:store') ?? '{}');

function setStatus(value: number) {
  status = value;
  for (const { event, listener } of listeners) if (event === 'installState') listener(value);
  if (value !== INSTALL_STATUS.INSTALLED) return;
  saveInstalledVersion(deviceInfo().packageId, script().version ?? '');
  restartApp();
}

export const inAppUpdate: InAppUpdate = {
  // An online page gets its next version by reloading, not from a store.
  checkNeedsUpdate: async () => (isPageOnline() ? { isImmediateUpdateAllowed: true } : script()),
  async checkUpdate() {
    if (isPageOnline()) return restartApp();
    for (const [at, state] of (script().states ?? []).entries()) setTimeout(() => setStatus(state), (at + 1) * STEP_MS);
  },
  async installUpdate() {
    setTimeout(() => setStatus(script().installs ?? INSTALL_STATUS.INSTALLED), STEP_MS);
  },
  isUpdateDownloaded: async () => status,
  onStoreEvent(event, listener) {
    const subscription = { event, listener };
    listeners.add(subscription);
    return () => void listeners.delete(subscription);
  },
};

import { deviceInfo } from './deviceInfo';
import { INSTALL_STATUS, type InAppUpdate, type NeededUpdate, type StoreEvent } from './inAppUpdate.types';
import { saveInstalledVersion } from './installedVersions';
import { restartApp } from './lifecycle';
import { isPublicWebsite } from './publicWebsite';

/** To simulate an update from the Play Store, set "phone:store" in the local storage to this object, as JSON. */
interface SimulatedUpdate extends NeededUpdate {
  /** The values of `INSTALL_STATUS` after the start, one per second: [1, 2, 11] is pending, downloading, downloaded. */
  states?: number[];
  /** The `INSTALL_STATUS` after the installation, such as 5 for a failure. By default it succeeds. */
  installs?: number;
  /** The app's version after the update. */
  version?: string;
}

const STEP_MS = 1_000;
const listeners = new Set<{ event: StoreEvent; listener: (value: number) => void }>();
let status: number = INSTALL_STATUS.UNKNOWN;

const simulatedUpdate = (): SimulatedUpdate => JSON.parse(localStorage.getItem('phone:store') ?? '{}');

function setStatus(value: number) {
  status = value;
  for (const { event, listener } of listeners) if (event === 'installState') listener(value);
  if (value !== INSTALL_STATUS.INSTALLED) return;
  saveInstalledVersion(deviceInfo().packageId, simulatedUpdate().version ?? '');
  restartApp();
}

export const inAppUpdate: InAppUpdate = {
  // A page on a public site gets its next version by reloading, not from a store.
  checkNeedsUpdate: async () => (isPublicWebsite() ? { isImmediateUpdateAllowed: true } : simulatedUpdate()),
  async checkUpdate() {
    if (isPublicWebsite()) return restartApp();
    const { states = [] } = simulatedUpdate();
    for (const [index, state] of states.entries()) setTimeout(() => setStatus(state), (index + 1) * STEP_MS);
  },
  async installUpdate() {
    setTimeout(() => setStatus(simulatedUpdate().installs ?? INSTALL_STATUS.INSTALLED), STEP_MS);
  },
  isUpdateDownloaded: async () => status,
  onStoreEvent(event, listener) {
    const subscription = { event, listener };
    listeners.add(subscription);
    return () => void listeners.delete(subscription);
  },
};

import { deviceFacts } from './facts';
import { INSTALL_STATUS, type InAppUpdate, type NeededUpdate, type StoreEvent } from './inAppUpdate.types';
import { rememberInstalled } from './installedVersions';
import { restartApp } from './lifecycle';
import { isPageOnline } from './pageOnline';

/** The store plays what was written under "phone:store"; without that it has no update. */
interface Script extends NeededUpdate {
  /** What it tells after a press, one a second: [1, 2, 11] is pending, downloading, downloaded. */
  states?: number[];
  /** What comes of the installation: 5 is failed. */
  installs?: number;
  /** The app's version after it. */
  version?: string;
}

const STEP_MS = 1_000;
const listeners = new Set<{ event: StoreEvent; hear: (value: number) => void }>();
let status: number = INSTALL_STATUS.UNKNOWN;

const script = (): Script => JSON.parse(localStorage.getItem('phone:store') ?? '{}');

function tell(value: number) {
  status = value;
  for (const { event, hear } of listeners) if (event === 'installState') hear(value);
  if (value !== INSTALL_STATUS.INSTALLED) return;
  rememberInstalled(deviceFacts().packageId, script().version ?? '');
  restartApp();
}

export const inAppUpdate: InAppUpdate = {
  // Online no store has the page's next version: it comes with the page.
  checkNeedsUpdate: async () => (isPageOnline() ? { isImmediateUpdateAllowed: true } : script()),
  async checkUpdate() {
    if (isPageOnline()) return restartApp();
    for (const [at, state] of (script().states ?? []).entries()) setTimeout(() => tell(state), (at + 1) * STEP_MS);
  },
  async installUpdate() {
    setTimeout(() => tell(script().installs ?? INSTALL_STATUS.INSTALLED), STEP_MS);
  },
  isUpdateDownloaded: async () => status,
  onStoreEvent(event, hear) {
    const listener = { event, hear };
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

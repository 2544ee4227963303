import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type ResponsibleGamingData } from '@/platform/core/storage';

/** The player's limits, and the deposits and play time that count towards them. Changes run one after the other. */

let lastChange: Promise<unknown> = Promise.resolve();
let logoutCount = 0;
atLogout(() => {
  logoutCount += 1;
});

/** Returns the record after all pending changes. */
export const readLimitsRecord = (): Promise<ResponsibleGamingData> =>
  lastChange.then(AsyncStorageProvider.getResponsibleGamingData).then((data) => data ?? {});

/** Changes the record after all pending changes. Resolves with whether it was stored. */
export function changeLimitsRecord(change: (data: ResponsibleGamingData) => ResponsibleGamingData): Promise<boolean> {
  const logoutCountBefore = logoutCount;
  const apply = async () => {
    const data = (await AsyncStorageProvider.getResponsibleGamingData()) ?? {};
    // After a logout the user's record has been deleted, and must not be created again.
    if (logoutCount !== logoutCountBefore) return false;
    const changed = change(data);
    return changed === data || AsyncStorageProvider.setResponsibleGamingData(changed);
  };
  const isStored = lastChange.then(apply).catch(() => false);
  lastChange = isStored;
  return isStored;
}

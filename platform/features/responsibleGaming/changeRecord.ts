import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type ResponsibleGamingData } from '@/platform/core/storage';

let lastChange: Promise<unknown> = Promise.resolve();
let logouts = 0;
atLogout(() => {
  logouts += 1;
});

/** Returns the limits that the player has set, with the measured values. Includes all pending changes. */
export const readRecord = (): Promise<ResponsibleGamingData> =>
  lastChange.then(AsyncStorageProvider.getResponsibleGamingData).then((data) => data ?? {});

/** Applies changes one after the other, so that none is lost. Resolves with whether the record was stored. */
export function changeRecord(change: (data: ResponsibleGamingData) => ResponsibleGamingData): Promise<boolean> {
  const logoutsBefore = logouts;
  const apply = async () => {
    const data = (await AsyncStorageProvider.getResponsibleGamingData()) ?? {};
    // After a logout the user's record has been deleted, and must not be created again.
    if (logouts !== logoutsBefore) return false;
    const changed = change(data);
    return changed === data || AsyncStorageProvider.setResponsibleGamingData(changed);
  };
  const isStored = lastChange.then(apply).catch(() => false);
  lastChange = isStored;
  return isStored;
}

import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type ResponsibleGamingData } from '@/platform/core/storage';

let lastChange: Promise<unknown> = Promise.resolve();
let logouts = 0;
atLogout(() => {
  logouts += 1;
});

/** The limits that players set for themselves, with what is measured against them; all changes asked for are in it. */
export const readRecord = (): Promise<ResponsibleGamingData> =>
  lastChange.then(AsyncStorageProvider.getResponsibleGamingData).then((data) => data ?? {});

/** One change after the other, so that none overwrites another. Answers whether the record is stored as it should be. */
export function changeRecord(change: (data: ResponsibleGamingData) => ResponsibleGamingData): Promise<boolean> {
  const logoutsBefore = logouts;
  const apply = async () => {
    const data = (await AsyncStorageProvider.getResponsibleGamingData()) ?? {};
    // The record of a user who has left is gone, and stays so.
    if (logouts !== logoutsBefore) return false;
    const changed = change(data);
    return changed === data || AsyncStorageProvider.setResponsibleGamingData(changed);
  };
  const isStored = lastChange.then(apply).catch(() => false);
  lastChange = isStored;
  return isStored;
}

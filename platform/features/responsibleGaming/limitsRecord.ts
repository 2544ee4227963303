import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type ResponsibleGamingData } from '@/platform/core/storage';

/** The player's limits, and the deposits and play time that count towards them. Changes run one after the other. */

let lastChange: Promise<unknown> = Promise.resolve();
let logoutCount = 0;
atLogout(() => {
  logoutCount += 1;
});

/** A logout deletes the record. Players who share a device often sign out, so their limits must apply again later. */
async function readStored(userId: string | null): Promise<ResponsibleGamingData> {
  const data = await AsyncStorageProvider.getResponsibleGamingData();
  return data ?? (userId ? await AsyncStorageProvider.getLimitsOf(userId) : null) ?? {};
}

const hasSetLimits = ({ timeLimit, addCashLimit }: ResponsibleGamingData) =>
  Boolean(timeLimit || addCashLimit?.dailyLimit || addCashLimit?.monthlyLimit);

/** Returns the record after all pending changes. */
export const readLimitsRecord = (): Promise<ResponsibleGamingData> =>
  lastChange.then(AsyncStorageProvider.getUserId).then(readStored);

/** Changes the record after all pending changes. Resolves with whether it was stored. */
export function changeLimitsRecord(change: (data: ResponsibleGamingData) => ResponsibleGamingData): Promise<boolean> {
  const logoutCountBefore = logoutCount;
  const apply = async () => {
    const userId = await AsyncStorageProvider.getUserId();
    const data = await readStored(userId);
    // After a logout the user's record has been deleted, and must not be created again.
    if (logoutCount !== logoutCountBefore) return false;
    const changed = change(data);
    if (changed === data) return true;
    if (userId && hasSetLimits(changed)) void AsyncStorageProvider.setLimitsOf(userId, changed);
    return AsyncStorageProvider.setResponsibleGamingData(changed);
  };
  const isStored = lastChange.then(apply).catch(() => false);
  lastChange = isStored;
  return isStored;
}

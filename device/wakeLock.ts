import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

const TAG = 'match';

// A browser refuses while its tab is hidden; the screen may then sleep, nothing else is lost.
export const keepScreenOn = (): Promise<void> => activateKeepAwakeAsync(TAG).catch(() => {});
export const releaseScreen = (): Promise<void> => Promise.resolve(deactivateKeepAwake(TAG)).catch(() => {});

import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { isInFront, onAppState } from './appState';

const TAG = 'match';

let isWanted = false;

const letSleep = () => deactivateKeepAwake(TAG).catch(() => {});

async function keepAwake() {
  await activateKeepAwakeAsync(TAG).catch(() => {});
  // It may have been let go before the phone has answered.
  if (!isWanted) await letSleep();
}

// A browser refuses while its tab is hidden, and takes back what it has granted.
onAppState(() => {
  if (isWanted && isInFront()) void keepAwake();
});

export function keepScreenOn(): Promise<void> {
  isWanted = true;
  return keepAwake();
}

export function releaseScreen(): Promise<void> {
  isWanted = false;
  return letSleep();
}

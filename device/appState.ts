import { AppState } from 'react-native';

export type AppStateName = 'active' | 'inactive' | 'background';

const known = (state: string): AppStateName => (state === 'active' || state === 'inactive' ? state : 'background');

export const currentAppState = (): AppStateName => known(AppState.currentState ?? 'active');

/** Whether the player can see the app. A phone's own question over it changes nothing. */
export const isInFront = () => currentAppState() !== 'background';

export function onAppState(listener: (state: AppStateName) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
  return () => subscription.remove();
}

/** At once, or when the player is back. */
export function whenInFront(action: () => void) {
  if (isInFront()) return action();
  const stop = onAppState(() => {
    if (!isInFront()) return;
    stop();
    action();
  });
}

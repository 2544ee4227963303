import { AppState } from 'react-native';
import { inBrowser } from './system';

export type AppStateName = 'active' | 'inactive' | 'background';

const known = (state: string): AppStateName => (state === 'active' || state === 'inactive' ? state : 'background');

export const currentAppState = (): AppStateName => known(AppState.currentState ?? 'active');

/** Whether the player can see the app. A phone's own question over it changes nothing. */
export const isInFront = () => currentAppState() !== 'background';

/** Whether another window has the keyboard. A browser then takes it from the field, which the player has not left. */
export const isInOtherWindow = () => inBrowser && !document.hasFocus();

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

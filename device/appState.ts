import { AppState } from 'react-native';
import { inBrowser } from './system';

/** "inactive" only exists on iOS: the app is visible, but something covers it, such as a system dialog. */
export type AppStateName = 'active' | 'inactive' | 'background';

const toAppStateName = (state: string): AppStateName =>
  state === 'active' || state === 'inactive' ? state : 'background';

export const currentAppState = (): AppStateName => toAppStateName(AppState.currentState ?? 'active');

/** Whether the player is in the app. A permission dialog counts as leaving it on Android, but not on iOS. */
export const isInForeground = () => currentAppState() !== 'background';

/** Whether another window has the focus. The browser then also blurs a text field that the player has not left. */
export const isInOtherWindow = () => inBrowser && !document.hasFocus();

export function onAppState(listener: (state: AppStateName) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(toAppStateName(state)));
  return () => subscription.remove();
}

/** Runs the action at once, or as soon as the player returns to the app. */
export function whenInForeground(action: () => void) {
  if (isInForeground()) return action();
  const stop = onAppState(() => {
    if (!isInForeground()) return;
    stop();
    action();
  });
}

import { AppState, type AppStateStatus } from 'react-native';

/** Moves the app to the background or the foreground. */
export function setAppState(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

import { AppState, type AppStateStatus } from 'react-native';

/** Puts the app away, or back in front. */
export function turnApp(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

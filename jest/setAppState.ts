import { AppState, type AppStateStatus } from 'react-native';

/** Jest's preset for React Native mocks AppState, so the app's listeners are found in the mock's calls. */
export function setAppState(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

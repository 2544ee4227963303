import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';
import type { Lifecycle } from './lifecycle.types';

export const { restartApp, exitApp, guardRestart }: Lifecycle = {
  restartApp: () => void reloadAppAsync(),
  exitApp: () => BackHandler.exitApp(),
  // Only browsers restart the app when their window is resized.
  guardRestart: () => () => {},
};

import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';
import type { Lifecycle } from './lifecycle.types';
import { noteRestart } from './ownRestart';

export const { restartApp, exitApp }: Lifecycle = {
  restartApp: () => void noteRestart().then(() => reloadAppAsync()),
  exitApp: () => BackHandler.exitApp(),
};

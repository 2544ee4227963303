import { restartApp } from '@/device/lifecycle';
import { AsyncStorageProvider } from '../storage';
import { platformState } from '../store/platformState';

/** All windows of a browser share one sign-in: this one must not go on with an account that is no longer its own. */
export const followUser = () =>
  AsyncStorageProvider.onUserIdElsewhere((userId) => {
    if ((userId ?? '') !== platformState().authStore.userId) restartApp();
  });

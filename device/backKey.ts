import { BackHandler as SystemBackKey } from 'react-native';
import type { BackHandler, OnBackKey, PressBackKey } from './backKey.types';

const handlers: BackHandler[] = [];

export const onBackKey: OnBackKey = (handler) => {
  handlers.push(handler);
  const subscription = SystemBackKey.addEventListener('hardwareBackPress', handler);
  return () => {
    subscription.remove();
    const index = handlers.lastIndexOf(handler);
    if (index >= 0) handlers.splice(index, 1);
  };
};

/** A popup with a window of its own receives the back key instead of the app, and passes it on with this. */
export const pressBackKey: PressBackKey = () => [...handlers].reverse().some((handler) => handler());

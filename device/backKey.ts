import { BackHandler as System } from 'react-native';
import type { BackHandler, OnBackKey, PressBackKey } from './backKey.types';

const handlers: BackHandler[] = [];

export const onBackKey: OnBackKey = (handler) => {
  handlers.push(handler);
  const subscription = System.addEventListener('hardwareBackPress', handler);
  return () => {
    subscription.remove();
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
};

/** While a popup has its own window, only that receives the back key. The popup passes it on with this. */
export const pressBackKey: PressBackKey = () => [...handlers].reverse().some((handler) => handler());

import { CommonActions, StackActions } from '@react-navigation/native';
import { TorvexPlatform } from './registry/TorvexPlatform';

/** Navigation for code outside screens. Nothing happens while no navigator is mounted. */

export function getNavigation() {
  const container = TorvexPlatform.getnavigationRef()?.current;
  return container?.isReady() ? container : undefined;
}

export const currentRoute = (): string | undefined => getNavigation()?.getCurrentRoute()?.name;

export const isRoute = (name: string): boolean => currentRoute() === name;

export function navigate(name: string, params?: object, merge = false) {
  // "pop" goes back to a screen that is already open, instead of opening it a second time.
  getNavigation()?.dispatch(CommonActions.navigate(name, params, { merge, pop: true }));
}

export function replace(name: string, params?: object) {
  getNavigation()?.dispatch(StackActions.replace(name, params));
}

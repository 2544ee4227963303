import type { Action } from '@reduxjs/toolkit';
import { store } from './store';

/** Creates and dispatches an action: `sendAction(TAB_ACTIONS.TAB_CHANGE, tab)`. */
export const sendAction = <Input extends unknown[], Sent extends Action>(
  create: (...input: Input) => Sent,
  ...input: Input
): Sent => store.dispatch(create(...input));

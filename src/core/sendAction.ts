import type { Action } from '@reduxjs/toolkit';
import { store } from './store';

/** `create` comes from a slice's table of actions; it says what belongs into the action. */
export const sendAction = <Input extends unknown[], Sent extends Action>(
  create: (...input: Input) => Sent,
  ...input: Input
): Sent => store.dispatch(create(...input));

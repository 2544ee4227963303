import type { Action } from '@reduxjs/toolkit';
import { store } from './store';

/** Dispatches an action. `create` is an action creator from a slice, which determines the other arguments. */
export const sendAction = <Input extends unknown[], Sent extends Action>(
  create: (...input: Input) => Sent,
  ...input: Input
): Sent => store.dispatch(create(...input));

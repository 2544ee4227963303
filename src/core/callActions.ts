import { createAction } from '@reduxjs/toolkit';

/** Creates the three actions that report the progress of a request. The bare name is never dispatched. */
export const callActions = <Answer = void, Failure = string>(name: string) => ({
  inProgress: createAction(`${name}_IN_PROGRESS`),
  succeeded: createAction<Answer>(`${name}_SUCCEEDED`),
  failed: createAction<Failure>(`${name}_FAILED`),
});

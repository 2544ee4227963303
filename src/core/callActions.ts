import { createAction } from '@reduxjs/toolkit';

/** Creates the actions that report the progress of a server call. The name "LOAD" gives LOAD_IN_PROGRESS and so on. */
export const callActions = <Answer = void, Failure = string>(name: string) => ({
  inProgress: createAction(`${name}_IN_PROGRESS`),
  succeeded: createAction<Answer>(`${name}_SUCCEEDED`),
  failed: createAction<Failure>(`${name}_FAILED`),
});

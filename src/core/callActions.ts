import { createAction } from '@reduxjs/toolkit';

/** The three actions with which a call reports its progress. The bare name is never sent. */
export const callActions = <Answer = void, Failure = string>(name: string) => ({
  inProgress: createAction(`${name}_IN_PROGRESS`),
  succeeded: createAction<Answer>(`${name}_SUCCEEDED`),
  failed: createAction<Failure>(`${name}_FAILED`),
});

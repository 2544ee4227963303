/** What a slot holds while it has no data; anything else in it is the data itself. */
export const DataState = {
  Uninitialized: 'DataState_Uninitialized',
  Loading: 'DataState_Loading',
  Error: 'DataState_Error',
} as const;

export type DataState = (typeof DataState)[keyof typeof DataState];

/** What a slot holds while it has no data; anything else in it is the data itself. */
export const DataState = {
  Uninitialized: 'DataState_Uninitialized',
  Loading: 'DataState_Loading',
  Error: 'DataState_Error',
} as const;

export type DataState = (typeof DataState)[keyof typeof DataState];

/** Anything that isn't one of these markers is data, even a missing value. */
export const isDataAvailable = (slot: unknown): boolean => !(Object.values(DataState) as unknown[]).includes(slot);

export const shouldFetchData = (slot: unknown): boolean => slot === DataState.Uninitialized || slot === DataState.Error;

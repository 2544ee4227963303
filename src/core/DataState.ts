/** What a field of the store holds while it has no data. Once that is downloaded, the field holds the data itself. */
export const DataState = {
  Uninitialized: 'DataState_Uninitialized',
  Loading: 'DataState_Loading',
  Error: 'DataState_Error',
} as const;

export type DataState = (typeof DataState)[keyof typeof DataState];

/** Whether the field holds data. Anything that isn't a marker counts as data, even undefined. */
export const isDataAvailable = (field: unknown): boolean => !(Object.values(DataState) as unknown[]).includes(field);

export const shouldFetchData = (field: unknown): boolean =>
  field === DataState.Uninitialized || field === DataState.Error;

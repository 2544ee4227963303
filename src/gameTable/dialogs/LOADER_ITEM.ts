/** Why the table's loader (`Loader.tsx`) is open. */
export enum LOADER_ITEM {
  CONNECTING = 'CONNECTING',
  RECONNECTING = 'RECONNECTING',
}

/** RESTORED lasts for a moment after the connection has returned, so that screens reload. */
export enum InternetStatus {
  DISCONNECTED = -1,
  CONNECTED = 0,
  RESTORED = 1,
}

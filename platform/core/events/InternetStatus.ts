/** RESTORED lasts for some seconds after the connection has returned, so that screens reload. CONNECTED follows. */
export enum InternetStatus {
  DISCONNECTED = -1,
  CONNECTED = 0,
  RESTORED = 1,
}

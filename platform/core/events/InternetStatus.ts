/** RESTORED lasts for a moment after the connection has come back: screens then load again. */
export enum InternetStatus {
  DISCONNECTED = -1,
  CONNECTED = 0,
  RESTORED = 1,
}

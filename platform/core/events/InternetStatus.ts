/**
 * The state of the device's internet connection. It is RESTORED for some seconds after the connection has returned, so
 * that screens reload, and then CONNECTED.
 */
export enum InternetStatus {
  DISCONNECTED = -1,
  CONNECTED = 0,
  RESTORED = 1,
}

export type PermissionName = 'location' | 'notifications' | 'calendar';
/** "approximate": the app needs the precise location, but only the approximate one is allowed. */
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again' | 'approximate';

export interface Permissions {
  isGranted(name: PermissionName): Promise<boolean>;
  request(name: PermissionName): Promise<PermissionAnswer>;
  /** Calls the listener when the user may have allowed the location in the settings, and it is allowed now. */
  onLocationAllowed(listener: () => void): () => void;
}

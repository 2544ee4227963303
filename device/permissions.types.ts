export type PermissionName = 'location' | 'notifications' | 'calendar';
/** "approximate": the location, but not the precise one that the app needs. */
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again' | 'approximate';

export interface Permissions {
  isGranted(name: PermissionName): Promise<boolean>;
  request(name: PermissionName): Promise<PermissionAnswer>;
  /** Hears when the user has allowed the location outside the app's own question. */
  onLocationAllowed(listener: () => void): () => void;
}

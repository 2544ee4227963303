import { NativeModules } from 'react-native';
import type { GoogleSignIn } from './googleSignIn.types';

interface NativeSignIn {
  configure(options: { scopes: string[]; webClientId: string }): Promise<void>;
  signOut(): Promise<void>;
  /** Lets the system offer its own update. */
  hasPlayServices(options: { showPlayServicesUpdateDialog: boolean }): Promise<boolean>;
  signIn(): Promise<{ idToken?: string }>;
  revokeAccess(): Promise<void>;
}

const SCOPES = ['openid', 'email', 'https://www.googleapis.com/auth/userinfo.email'];

const nativeModule = (): NativeSignIn | undefined => NativeModules.GoogleSignInModule;

export const googleSignIn: GoogleSignIn = {
  signIn: async (webClientId) => {
    const google = nativeModule();
    try {
      await google?.configure({ scopes: SCOPES, webClientId });
      // Without it the last account would be taken unasked.
      await google?.signOut();
      await google?.hasPlayServices({ showPlayServicesUpdateDialog: true });
      return (await google?.signIn())?.idToken;
    } catch {
      return undefined;
    }
  },
  forget: async () => {
    const google = nativeModule();
    await google?.revokeAccess().catch(() => {});
    await google?.signOut().catch(() => {});
  },
};

import { sendEvent } from './eventOutbox';

/** The messaging service's side of the phone. */
export const FirebaseProvider = {
  /** Where push messages reach this installation; "" as long as the build has no messaging service. */
  getToken: async (): Promise<string> => '',
  setUserIdForAnalytics: (userId: string) => sendEvent('conversion', 'user_id', { userId }),
};

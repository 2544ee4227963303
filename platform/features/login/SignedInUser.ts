import type { UserData } from '@/platform/core/session/authActions';

/** The server's response to a sign-in, by code or with one tap. */
export interface SignedInUser extends UserData {
  email?: string;
  referralCode?: string;
}

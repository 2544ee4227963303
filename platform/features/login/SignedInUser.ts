import type { UserData } from '@/platform/core/session/authActions';

/** The response of both sign-in methods. */
export interface SignedInUser extends UserData {
  email?: string;
  referralCode?: string;
}

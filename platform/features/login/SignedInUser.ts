import type { UserData } from '@/platform/core/session/authActions';

/** What both ways of signing in answer. */
export interface SignedInUser extends UserData {
  email?: string;
  referralCode?: string;
}

import { createContext } from 'react';
import type { ReferralSummary } from './calls';

interface ReferralInfo {
  /** The number of friends who have joined. */
  totalReferral: number | '';
  totalEarnings: number | '';
  referralCode: string;
  recentlyJoined: NonNullable<ReferralSummary['rcntJnd']>;
  /** Whether the player is blocked from referrals, and whether an identity check (KYC) would change that. */
  blocked?: boolean;
  showKyc?: boolean;
  refreshing: boolean;
  onRefresh: () => void;
  /** Opens the sheet with all tasks of a referral journey. */
  openActivityModal: (id?: string) => void;
  /** Switches to the earnings tab. Missing in the free edition, which doesn't have it. */
  showMyEarnings?: () => void;
}

/** The summary for everything on the refer-and-earn screen. Outside of it, these defaults apply. */
export const ReferralContext = createContext<ReferralInfo>({
  totalReferral: '',
  totalEarnings: '',
  referralCode: '',
  recentlyJoined: [],
  refreshing: false,
  onRefresh: () => {},
  openActivityModal: () => {},
});

import { createContext } from 'react';
import type { ReferralSummary } from './calls';

interface ReferralInfo {
  /** The number of friends who have joined. "" outside of the screen. */
  totalReferral: number | '';
  /** What the player has earned with referrals. "" outside of the screen. */
  totalEarnings: number | '';
  /** The player's code, which friends enter at sign-up. */
  referralCode: string;
  recentlyJoined: NonNullable<ReferralSummary['rcntJnd']>;
  /** Whether the player can't earn rewards at the moment, and whether an identity check (KYC) would change that. */
  blocked?: boolean;
  showKyc?: boolean;
  refreshing: boolean;
  onRefresh: () => void;
  /** Opens the sheet with all tasks of a referral journey. */
  openActivityModal: (id?: string) => void;
  /** Switches to the earnings tab. Missing in the free edition, which doesn't have it. */
  showMyEarnings?: () => void;
}

/**
 * What all parts of the refer-and-earn screen need from the referral summary. These defaults apply to components that are
 * also used elsewhere, such as `FiveWaysToShare`.
 */
export const ReferralContext = createContext<ReferralInfo>({
  totalReferral: '',
  totalEarnings: '',
  referralCode: '',
  recentlyJoined: [],
  refreshing: false,
  onRefresh: () => {},
  openActivityModal: () => {},
});

import { createContext } from 'react';
import type { ReferralSummary } from './calls';

interface ReferralFacts {
  totalReferral: number | '';
  totalEarnings: number | '';
  referralCode: string;
  recentlyJoined: NonNullable<ReferralSummary['rcntJnd']>;
  blocked?: boolean;
  showKyc?: boolean;
  refreshing: boolean;
  onRefresh: () => void;
  openActivityModal: (id?: string) => void;
  /** Turns to the other tab. The free edition has none. */
  showMyEarnings?: () => void;
}

/** The summary, for all that lies in the refer-and-earn screen. Outside of it the sharing widgets know no code. */
export const ReferralContext = createContext<ReferralFacts>({
  totalReferral: '',
  totalEarnings: '',
  referralCode: '',
  recentlyJoined: [],
  refreshing: false,
  onRefresh: () => {},
  openActivityModal: () => {},
});

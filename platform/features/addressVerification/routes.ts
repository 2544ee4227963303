import type { AddressDocument } from '@/platform/core/identity/addressDocuments';
import type { Mission } from '../missions/mission';
import type { DocumentRecord, ExtractedVoter } from './calls';

/** Properties for analytics: how the player got here, and what they chose. */
export interface AddressEventParams {
  mode?: string;
  page?: string;
  kycVerified?: boolean;
  state?: string;
}

/** Passed from screen to screen. */
interface AddressFlowParams {
  /** The mission that rewards address verification. */
  mission?: Partial<Mission>;
  /** The flow began on the KYC page, so every exit returns there. */
  updatedKycFlow?: boolean;
}

interface VoterDetails extends ExtractedVoter, AddressFlowParams {
  /** The state that the player chose, or the one on the card once the player has accepted it. */
  selectedState?: string;
  allEventParams?: AddressEventParams;
}

/** Either one of the flags states the verdict already, or the document is sent for verification. */
export interface StatusParams extends AddressFlowParams {
  fromAadharScreen?: boolean;
  fromVoterScreen?: boolean;
  /** The consent page could not be opened. */
  isServerError?: boolean;
  hasUserDenied?: boolean;
  /** The document was submitted earlier, so its record is known. */
  fromLandingScreen?: boolean;
  landingScreenData?: DocumentRecord;
  /** The state on the voter ID is not the chosen one. */
  isStateMisMatch?: boolean;
  /** Cash games are banned in the state on the voter ID. */
  isBannedState?: boolean;
  taskId?: string;
  voterId?: string;
  name?: string;
  selectedState?: string;
  extractedState?: string;
  /** Parameters for the next screen if the player accepts the state on the card. */
  verifyVoterIdParams?: VoterDetails;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AddressVerification:
        | {
            /** Where the player comes from, as named in analytics. */
            page?: string;
            /** The player returns to choose another method. */
            fromAddressVerification?: boolean;
            linkRoute?: string;
          }
        | undefined;
      StateSelection: AddressFlowParams & { source: AddressDocument; allEventParams?: AddressEventParams };
      AadharVerification: AddressFlowParams & { state: string; allEventParams?: AddressEventParams };
      VoterIdVerification: AddressFlowParams & { state: string; allEventParams?: AddressEventParams };
      VerifyVoterDetails: VoterDetails;
      VerificationStatus: StatusParams;
      InstantVerificationMethods: InstantReward;
      InstantVerificationSuccess: InstantReward;
    }
  }
}

/** What the offer promised. */
interface InstantReward {
  isRewardUser?: boolean;
  bonusAmount?: number;
  userId?: string;
}

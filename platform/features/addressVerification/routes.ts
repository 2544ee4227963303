import type { AddressDocument } from '@/platform/core/identity/addressDocuments';
import type { Mission } from '../missions/mission';
import type { DocumentRecord, ExtractedVoter } from './calls';

/** Properties for analytics: how the player got here, and what they chose. */
export interface AddressEventParams {
  /** The chosen document: "aadhar" or "voter". */
  mode?: string;
  /** Where the player came from, such as "profile". */
  page?: string;
  kycVerified?: boolean;
  state?: string;
}

/** Each screen of the flow passes these on to the next one. */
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

/** Contains either the outcome (see `hasKnownVerdict`), or the document that the status screen has to send. */
export interface StatusParams extends AddressFlowParams {
  /** The document is an Aadhaar card. */
  fromAadharScreen?: boolean;
  fromVoterScreen?: boolean;
  /** DigiLocker's page for sharing the Aadhaar card could not be opened. */
  isServerError?: boolean;
  hasUserDenied?: boolean;
  /** The document was submitted earlier, so its record is known. */
  fromLandingScreen?: boolean;
  landingScreenData?: DocumentRecord;
  /** The voter ID names another state than the player selected. */
  isStateMisMatch?: boolean;
  /** Cash games are banned in the state on the voter ID. */
  isBannedState?: boolean;
  /** Identifies the consent or the upload when the document is sent for verification. */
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
            /** Set if a link opened the screen. */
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

/** The bonus that the offer of the instant address check promised. */
interface InstantReward {
  isRewardUser?: boolean;
  bonusAmount?: number;
  /** Not read by any screen. */
  userId?: string;
}

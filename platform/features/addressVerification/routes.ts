import type { AddressDocument } from '@/platform/core/identity/addressDocuments';
import type { Mission } from '../missions/mission';
import type { DocumentRecord, VoterReading } from './calls';

/** What the reports have gathered on the way: how the player came here, and what was chosen. */
export interface AddressEventParams {
  mode?: string;
  page?: string;
  kycVerified?: boolean;
  state?: string;
}

/** Handed on from screen to screen. */
interface AddressRoad {
  /** Rewards whoever proves an address. */
  mission?: Partial<Mission>;
  /** Begun on the KYC page, to which every way out then leads. */
  updatedKycFlow?: boolean;
}

interface VoterDetails extends VoterReading, AddressRoad {
  /** What the player chose; the one of the card once it was accepted. */
  selectedState?: string;
  allEventParams?: AddressEventParams;
}

/** Either one of the flags tells the verdict, or the document is sent to be checked. */
export interface StatusParams extends AddressRoad {
  fromAadharScreen?: boolean;
  fromVoterScreen?: boolean;
  /** The consent could not begin. */
  isServerError?: boolean;
  hasUserDenied?: boolean;
  /** Handed in earlier: the record is known. */
  fromLandingScreen?: boolean;
  landingScreenData?: DocumentRecord;
  /** The state on the voter ID is not the chosen one, or one without cash games. */
  isStateMisMatch?: boolean;
  isBannedState?: boolean;
  taskId?: string;
  voterId?: string;
  name?: string;
  selectedState?: string;
  extractedState?: string;
  /** For the next screen when the player accepts the state on the card. */
  verifyVoterIdParams?: VoterDetails;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AddressVerification:
        | {
            /** Where the player comes from, as the reports name it. */
            page?: string;
            /** To choose a method again. */
            fromAddressVerification?: boolean;
            linkRoute?: string;
          }
        | undefined;
      StateSelection: AddressRoad & { source: AddressDocument; allEventParams?: AddressEventParams };
      AadharVerification: AddressRoad & { state: string; allEventParams?: AddressEventParams };
      VoterIdVerification: AddressRoad & { state: string; allEventParams?: AddressEventParams };
      VerifyVoterDetails: VoterDetails;
      VerificationStatus: StatusParams;
      InstantVerificationMethods: InstantReward;
      InstantVerificationSuccess: InstantReward;
    }
  }
}

/** What the offer has promised. */
interface InstantReward {
  isRewardUser?: boolean;
  bonusAmount?: number;
  userId?: string;
}

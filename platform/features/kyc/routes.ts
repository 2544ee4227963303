import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import type { KycDocument, PanData } from './calls';
import type { BankForm } from './useBankForm';

interface Upload {
  document: DocumentDetails;
  /** The steps as the KYC page has loaded them. */
  statusDocuments?: KycDocument[];
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      KycUpdate:
        | {
            /** A message to show on the card of `documentType`. */
            extraRemark?: string;
            documentType?: number;
            /** The details of a rejected bank account, to be corrected. */
            typedBank?: BankForm;
            /** Where the player comes from. */
            routeName?: string;
            /** Set only by links. */
            linkRoute?: string;
          }
        | undefined;
      UploadDocument: Upload & { docType: number };
      PanRecheck: Upload & { message?: string };
      PanDetails: Upload & {
        extractSuccess?: boolean;
        panData?: PanData;
        reasonCode?: number;
        message?: string;
      };
      BankVerify:
        | {
            name?: string;
            number?: string;
            ifsc?: string;
            isEdit?: boolean;
            /** Replaces the fields above with details that were submitted before. */
            typed?: BankForm;
          }
        | undefined;
      VERIFICATION_SUCCESS: { message: string };
    }
  }
}

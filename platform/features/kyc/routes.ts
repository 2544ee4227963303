import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import type { KycDocument, PanData } from './calls';

interface Upload {
  document: DocumentDetails;
  /** The steps as the KYC page has them. */
  statusDocuments?: KycDocument[];
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      KycUpdate:
        | {
            /** What the player reads on the card of this step. */
            extraRemark?: string;
            documentType?: number;
            /** Where the player comes from. */
            routeName?: string;
            /** Set by links alone. */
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
      BankVerify: { name?: string; number?: string; ifsc?: string; isEdit?: boolean } | undefined;
      VERIFICATION_SUCCESS: { message: string };
    }
  }
}

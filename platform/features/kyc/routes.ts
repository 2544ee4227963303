import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import type { KycDocument, PanData } from './calls';
import type { BankForm } from './useBankForm';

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
            /** The details of a bank account that was refused, to be corrected. */
            typedBank?: BankForm;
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
      BankVerify:
        | {
            name?: string;
            number?: string;
            ifsc?: string;
            isEdit?: boolean;
            /** In place of the above, which were sent before. */
            typed?: BankForm;
          }
        | undefined;
      VERIFICATION_SUCCESS: { message: string };
    }
  }
}

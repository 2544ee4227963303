import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import type { KycDocument, PanData } from './calls';
import type { BankForm } from './useBankForm';

/**
 * The parameters of the KYC screens. `KycUpdate` is the KYC page with all steps; the others lead through one of them.
 */

interface Upload {
  document: DocumentDetails;
  /** The steps that the KYC page has loaded. The upload screens pass them on to each other, but none uses them. */
  statusDocuments?: KycDocument[];
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      KycUpdate:
        | {
            /** Why the details that the player has just sent were refused: shown on the card of this `documentType`. */
            extraRemark?: string;
            documentType?: number;
            /** The details of a refused bank account, to fill the form again. */
            typedBank?: BankForm;
            /** Which page or menu the player comes from, such as "PROFILE_PAGE". */
            routeName?: string;
            /** The link that opened the page, if any. Then the rest is ignored, because anyone can create a link. */
            linkRoute?: string;
          }
        | undefined;
      UploadDocument: Upload & { docType: number };
      /** For a file that can't be used. `message` says why. */
      PanRecheck: Upload & { message?: string };
      PanDetails: Upload & {
        /** Whether the server could read all details of the card. */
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
            /** Whether the player corrects a rejected account, whose details are in the fields above. */
            isEdit?: boolean;
            /** The player's last entries, if they were refused. The form starts with them instead. */
            typed?: BankForm;
          }
        | undefined;
      VERIFICATION_SUCCESS: { message: string };
    }
  }
}

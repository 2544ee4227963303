import { currentSession } from '@/platform/core/http/sessionExpiry';
import {
  type CaptureType,
  createFilePicker,
  type DocumentDetails,
  isCheckedBeforeScaling,
  openCamera,
  openDocument,
  openPicker,
  scaledDocument,
} from '@/platform/core/identity/documentPickers';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { currentRoute, navigate } from '@/platform/core/navigation';
import type { KycDocument } from './calls';
import { filePicked, fileRefused, fileSent } from './events';
import { uploadError } from './uploadError';

const PICKERS = { GALLERY: openPicker, CAMERA: openCamera, DOCUMENT: openDocument };

export interface PickOptions {
  statusDocuments?: KycDocument[];
  /** Closes the sheet with the options. It may be open again by the time a photo from the cloud arrives. */
  closeSheet?: () => void;
  setCompressing?: (isCompressing: boolean) => void;
}

const pickPan = createFilePicker('pan');

/** Picks a file, then opens the upload, or the page that explains why the file can't be used. */
export async function pickPanFile(mode: CaptureType, { statusDocuments, closeSheet, setCompressing }: PickOptions) {
  const startRoute = currentRoute();
  const session = currentSession();
  const isStillRelevant = () => startRoute === currentRoute() && session === currentSession();
  const picking = pickPan(PICKERS[mode]);
  closeSheet?.();
  const picked = await picking;
  filePicked(picked.success, picked.success ? undefined : picked.errorCode);
  if (!picked.success || !isStillRelevant()) return;
  closeSheet?.();
  const original = picked.documentDetails;
  const showError = (document: DocumentDetails, [message, reason]: [string, string]) => {
    navigate('PanRecheck', { document, message, statusDocuments });
    fileRefused(message, document === original ? reason : `${reason} - Post Compression`);
  };
  const error = uploadError(original);
  if (error && isCheckedBeforeScaling(mode)) return showError(original, error);
  setCompressing?.(true);
  const document = await scaledDocument(original, mode);
  setCompressing?.(false);
  if (!isStillRelevant()) return;
  const errorAfterScaling = uploadError(document);
  if (errorAfterScaling) return showError(document, errorAfterScaling);
  navigate('UploadDocument', { document, docType: KYC_METHOD_MAPPING.PAN, statusDocuments });
  fileSent(mode);
}

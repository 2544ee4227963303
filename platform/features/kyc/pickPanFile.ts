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
import { fileAccepted, fileRejected, pickerClosed } from './events';
import { uploadError } from './uploadError';

const PICKERS = { GALLERY: openPicker, CAMERA: openCamera, DOCUMENT: openDocument };

export interface PickOptions {
  /** The steps that the KYC page has loaded. Only passed on to the next screen. */
  statusDocuments?: KycDocument[];
  /** Closes the sheet from which the player has opened the picker. */
  closeSheet?: () => void;
  setCompressing?: (isCompressing: boolean) => void;
}

const pickPan = createFilePicker('pan');

/** Lets the player pick a file with their PAN card, then opens its upload or the reason why it can't be used. */
export async function pickPanFile(mode: CaptureType, { statusDocuments, closeSheet, setCompressing }: PickOptions) {
  const startRoute = currentRoute();
  const session = currentSession();
  const isStillRelevant = () => startRoute === currentRoute() && session === currentSession();
  const picking = pickPan(PICKERS[mode]);
  closeSheet?.();
  const picked = await picking;
  pickerClosed(picked.success, picked.success ? undefined : picked.errorCode);
  if (!picked.success || !isStillRelevant()) return;
  // A photo from the cloud can arrive late, when the player has opened the sheet again.
  closeSheet?.();
  const original = picked.documentDetails;
  const explainError = (document: DocumentDetails, [message, reason]: [message: string, reason: string]) => {
    navigate('PanRecheck', { document, message, statusDocuments });
    fileRejected(message, document === original ? reason : `${reason} - Post Compression`);
  };
  const error = uploadError(original);
  // Photos are only checked after scaling, which makes most of them acceptable.
  if (error && isCheckedBeforeScaling(mode)) return explainError(original, error);
  setCompressing?.(true);
  const document = await scaledDocument(original, mode);
  setCompressing?.(false);
  if (!isStillRelevant()) return;
  // The player may have opened the sheet once more during the scaling.
  closeSheet?.();
  const errorAfterScaling = uploadError(document);
  if (errorAfterScaling) return explainError(document, errorAfterScaling);
  navigate('UploadDocument', { document, docType: KYC_METHOD_MAPPING.PAN, statusDocuments });
  fileAccepted(mode);
}

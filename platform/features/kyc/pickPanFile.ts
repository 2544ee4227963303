import { currentSession } from '@/platform/core/http/sessionExpiry';
import {
  type CaptureType,
  type DocumentDetails,
  isJudgedAsPicked,
  openCamera,
  openDocument,
  openPicker,
  picksForOnePlace,
  scaledDocument,
} from '@/platform/core/identity/documentPickers';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { currentRoute, navigate } from '@/platform/core/navigation';
import type { KycDocument } from './calls';
import { filePicked, fileRefused, fileSent } from './events';
import { fileRefusal } from './fileRefusal';

const PICKERS = { GALLERY: openPicker, CAMERA: openCamera, DOCUMENT: openDocument };

export interface PickPlace {
  statusDocuments?: KycDocument[];
  /** Of the ways to choose from. It may have been opened again when a photo from the cloud comes. */
  closeSheet?: () => void;
  setCompressing?: (isCompressing: boolean) => void;
}

const pickPan = picksForOnePlace();

/** From the choice of a way to the upload, or to the page that says why the file does not do. */
export async function pickPanFile(mode: CaptureType, { statusDocuments, closeSheet, setCompressing }: PickPlace) {
  const askedOn = currentRoute();
  const session = currentSession();
  const isWanted = () => askedOn === currentRoute() && session === currentSession();
  const picking = pickPan(PICKERS[mode]);
  closeSheet?.();
  const picked = await picking;
  filePicked(picked.success, picked.success ? undefined : picked.errorCode);
  if (!picked.success || !isWanted()) return;
  closeSheet?.();
  const original = picked.documentDetails;
  const refuse = (document: DocumentDetails, [message, reason]: [string, string]) => {
    navigate('PanRecheck', { document, message, statusDocuments });
    fileRefused(message, document === original ? reason : `${reason} - Post Compression`);
  };
  const refusal = fileRefusal(original);
  if (refusal && isJudgedAsPicked(mode)) return refuse(original, refusal);
  setCompressing?.(true);
  const document = await scaledDocument(original, mode);
  setCompressing?.(false);
  if (!isWanted()) return;
  const lastRefusal = fileRefusal(document);
  if (lastRefusal) return refuse(document, lastRefusal);
  navigate('UploadDocument', { document, docType: KYC_METHOD_MAPPING.PAN, statusDocuments });
  fileSent(mode);
}

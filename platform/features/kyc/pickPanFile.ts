import {
  type CaptureType,
  type DocumentDetails,
  isJudgedAsPicked,
  openCamera,
  openDocument,
  openPicker,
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
  /** A pick begins. */
  onStart?: () => void;
  setCompressing?: (isCompressing: boolean) => void;
}

/** Some browsers do not tell that nothing was picked: so a new pick does not wait for the last, but replaces it. */
let newestPick = 0;

/** From the choice of a way to the upload, or to the page that says why the file does not do. */
export async function pickPanFile(mode: CaptureType, { statusDocuments, onStart, setCompressing }: PickPlace) {
  newestPick += 1;
  const pick = newestPick;
  const askedOn = currentRoute();
  const isWanted = () => pick === newestPick && askedOn === currentRoute();
  const picking = PICKERS[mode]();
  onStart?.();
  const picked = await picking;
  // A phone refuses a second picker: after a double tap the one that is open still counts.
  if (!picked.success && pick === newestPick) newestPick -= 1;
  filePicked(picked.success, picked.success ? undefined : picked.errorCode);
  if (!picked.success || !isWanted()) return;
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

import {
  type CaptureType,
  type DocumentDetails,
  NOT_ALLOWED,
  openCamera,
  openDocument,
  openPicker,
  scaledDocument,
} from '@/platform/core/identity/documentPickers';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { currentRoute, navigate } from '@/platform/core/navigation';
import { showToastMessage } from '@/platform/core/utils/userMessages';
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
  filePicked(picked.success, picked.success ? undefined : picked.errorCode);
  if (!isWanted()) return;
  if (!picked.success) {
    if (picked.errorCode === NOT_ALLOWED) showToastMessage('Allow the app to use your camera in the phone’s settings.');
    return;
  }
  const refuse = (document: DocumentDetails, [message, reason]: [string, string]) => {
    navigate('PanRecheck', { document, message, statusDocuments });
    fileRefused(message, reason);
  };
  const refusal = fileRefusal(picked.documentDetails);
  if (refusal) return refuse(picked.documentDetails, refusal);
  setCompressing?.(true);
  const document = await scaledDocument(picked.documentDetails, mode);
  setCompressing?.(false);
  if (!isWanted()) return;
  const [message, reason] = fileRefusal(document) ?? [];
  if (message) return refuse(document, [message, `${reason} - Post Compression`]);
  navigate('UploadDocument', { document, docType: KYC_METHOD_MAPPING.PAN, statusDocuments });
  fileSent(mode);
}

import { deleteTempFile } from '@/device/deleteTempFile';
import { showAlert } from '@/device/messages';
import { type Picked, pickDocument, pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { inBrowser } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { atLogout } from '../session/atLogout';
import { showToastMessage } from '../utils/userMessages';

// Pickers for identity documents. `purpose` names the input that a picture is for, such as "voterFront". If Android
// returns a picture late, because it had closed the app's window, only the same input gets it.

export type CaptureType = 'GALLERY' | 'CAMERA' | 'DOCUMENT';

/** A file that the player has picked. */
export interface DocumentDetails {
  uri: string;
  /** The media type, such as "image/jpeg". */
  type: string;
  name: string;
  size: number;
}

type PickerResult = { success: true; documentDetails: DocumentDetails } | { success: false; errorCode: string };

const CANCELLED = 'pickerCancelled';
/** The player has denied access to the camera. */
const NO_PERMISSION = 'permission';
const LOST_PHOTO = {
  title: 'Your phone closed the app while the camera was open.',
  message: 'Take the photo with your camera app, then choose it from the gallery.',
};
/** The picker also offers Word files, although `fileError` later rejects most of them. */
const FILE_TYPES = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'image/*',
];

const PickerEvents = eventNames('analytics', { MPF_KYC_DOCUMENT_ERROR: 'MPF_KYC_DOCUMENT_ERROR' });

type Stage = 'picker' | 'response_handling' | 'resize';

const trackFailure = (error: unknown, mode: CaptureType, stage: Stage) =>
  trackAnalyticsEvent('KYC', PickerEvents.MPF_KYC_DOCUMENT_ERROR, {
    // Analytics gets this value for address documents too.
    documentType: 'PAN',
    error: String(error),
    mode,
    category: stage,
  });

const PICTURE_ENDINGS = ['jpg', 'jpeg', 'png', 'webp', 'gif', 'heic'];

/** Guesses the media type from the file's name, because some phones and browsers don't provide it. */
function typeByName(name: string): string {
  const ending = /\.(\w+)$/.exec(name)?.[1]?.toLowerCase() ?? '';
  return ending && `${PICTURE_ENDINGS.includes(ending) ? 'image' : 'application'}/${ending}`;
}

export function pickerResponseHandling(picked: Picked, mode: CaptureType): PickerResult {
  if (picked.state === 'refused') {
    trackFailure(NO_PERMISSION, mode, 'response_handling');
    showToastMessage('Allow the app to use your camera in the phone’s settings.');
    return { success: false, errorCode: NO_PERMISSION };
  }
  if (picked.state === 'lost') showAlert(LOST_PHOTO);
  if (picked.state !== 'picked') return { success: false, errorCode: CANCELLED };
  const { uri, name, mimeType, sizeBytes } = picked.file;
  rememberCopy(uri);
  return { success: true, documentDetails: { uri, name, type: mimeType || typeByName(name), size: sizeBytes } };
}

async function openImagePicker(
  source: 'library' | 'camera',
  mode: CaptureType,
  purpose: string,
): Promise<PickerResult> {
  try {
    return pickerResponseHandling(await pickImage(source, purpose), mode);
  } catch (failure) {
    trackFailure(failure, mode, 'picker');
    // Browsers reject image formats that they don't know, such as an iPhone's HEIC on many computers. On an iPhone, the
    // photo may not have arrived from the cloud.
    const unsupported = languagesJson.getValue('addressVerification', 'unsupported');
    showToastMessage(inBrowser ? unsupported : languagesJson.getValue('errorMessage', 'errorTryAgain'));
    return { success: false, errorCode: String(failure) };
  }
}

export const openPicker = (purpose: string) => openImagePicker('library', 'GALLERY', purpose);
export const openCamera = (purpose: string) => openImagePicker('camera', 'CAMERA', purpose);

export async function openDocument(): Promise<PickerResult> {
  try {
    return pickerResponseHandling(await pickDocument(FILE_TYPES), 'DOCUMENT');
  } catch (failure) {
    return { success: false, errorCode: failure instanceof Error ? failure.message : CANCELLED };
  }
}

interface OpenedPicker {
  result: Promise<PickerResult>;
  next?: OpenedPicker;
}

/**
 * Returns a function that picks a file for one input. An iPhone can deliver a photo from the cloud long after its
 * gallery has closed, when the player may have opened another picker. Only the last one that returns a file counts.
 */
export function createFilePicker(purpose: string) {
  let newest: OpenedPicker | undefined;
  return async (open: (purpose: string) => Promise<PickerResult>): Promise<PickerResult> => {
    const picker: OpenedPicker = { result: open(purpose) };
    if (newest) newest.next = picker;
    newest = picker;
    const picked = await picker.result;
    if (!picked.success) return picked;
    for (let { next } = picker; next; next = next.next) {
      if ((await next.result).success) return { success: false, errorCode: CANCELLED };
    }
    return picked;
  };
}

/** Photos are only checked after `scaledDocument`, which makes most of them acceptable. */
export const isCheckedBeforeScaling = (mode: CaptureType) => mode === 'DOCUMENT';

/** Returns the file to upload: an image becomes a JPEG of limited size, or stays as it is if scaling fails. */
export async function scaledDocument(document: DocumentDetails, mode: CaptureType): Promise<DocumentDetails> {
  if (!document.type.includes('image')) return document;
  try {
    const { uri, name, mimeType, sizeBytes } = await scalePicture({
      ...document,
      mimeType: document.type,
      sizeBytes: document.size,
    });
    rememberCopy(uri);
    return { uri, name, type: mimeType, size: sizeBytes };
  } catch (failure) {
    trackFailure(failure, mode, 'resize');
    return document;
  }
}

const copies = new Set<string>();

/** Pickers and scaling leave copies of identity documents on the device. Remembers one for `deletePickedDocuments`. */
const rememberCopy = (uri: string) => void copies.add(uri);
export function deletePickedDocuments() {
  for (const uri of copies) deleteTempFile(uri);
  copies.clear();
}
atLogout(deletePickedDocuments, { alsoWhenLogoutBegins: true });

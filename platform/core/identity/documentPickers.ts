import { deleteTempFile } from '@/device/deleteTempFile';
import { type Picked, pickDocument, pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { atLogout } from '../session/atLogout';
import { showToastMessage } from '../utils/userMessages';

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
const NOT_ALLOWED = 'permission';
const FILE_TYPES = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'image/*',
];

const PickerEvents = eventNames('analytics', { MPF_KYC_DOCUMENT_ERROR: 'MPF_KYC_DOCUMENT_ERROR' });

type Stage = 'picker' | 'response_handling' | 'resize';

const documentFailed = (error: unknown, mode: CaptureType, category: Stage) =>
  trackAnalyticsEvent('KYC', PickerEvents.MPF_KYC_DOCUMENT_ERROR, {
    documentType: 'PAN',
    error: String(error),
    mode,
    category,
  });

const PICTURE_ENDINGS = ['jpg', 'jpeg', 'png', 'webp', 'gif', 'heic'];

/** Some phones and browsers don't provide a file's type. */
function typeByName(name: string): string {
  const ending = /\.(\w+)$/.exec(name)?.[1]?.toLowerCase() ?? '';
  return ending && `${PICTURE_ENDINGS.includes(ending) ? 'image' : 'application'}/${ending}`;
}

export function pickerResponseHandling(picked: Picked, mode: CaptureType): PickerResult {
  if (picked.state === 'refused') {
    documentFailed(NOT_ALLOWED, mode, 'response_handling');
    showToastMessage('Allow the app to use your camera in the phone’s settings.');
    return { success: false, errorCode: NOT_ALLOWED };
  }
  if (picked.state === 'cancelled') return { success: false, errorCode: CANCELLED };
  const { uri, name, mimeType, sizeBytes } = picked.file;
  trackCopy(uri);
  return { success: true, documentDetails: { uri, name, type: mimeType || typeByName(name), size: sizeBytes } };
}

async function openImages(source: 'library' | 'camera', mode: CaptureType): Promise<PickerResult> {
  try {
    return pickerResponseHandling(await pickImage(source), mode);
  } catch (failure) {
    documentFailed(failure, mode, 'picker');
    // Browsers reject image formats that they don't know, such as an iPhone's HEIC on many computers.
    showToastMessage(languagesJson.getValue('addressVerification', 'unsupported'));
    return { success: false, errorCode: String(failure) };
  }
}

export const openPicker = () => openImages('library', 'GALLERY');
export const openCamera = () => openImages('camera', 'CAMERA');

export async function openDocument(): Promise<PickerResult> {
  try {
    return pickerResponseHandling(await pickDocument(FILE_TYPES), 'DOCUMENT');
  } catch (failure) {
    return { success: false, errorCode: failure instanceof Error ? failure.message : CANCELLED };
  }
}

interface Pick {
  result: Promise<PickerResult>;
  later?: Pick;
}

/**
 * Returns a function that picks a file for one input. An iPhone can deliver a photo from the cloud long after its
 * gallery has closed, and the player may have opened another picker. The latest one that returns a file wins.
 */
export function createFilePicker() {
  let newest: Pick | undefined;
  return async (open: () => Promise<PickerResult>): Promise<PickerResult> => {
    const pick: Pick = { result: open() };
    if (newest) newest.later = pick;
    newest = pick;
    const picked = await pick.result;
    for (let { later } = pick; picked.success && later; later = later.later) {
      if ((await later.result).success) return { success: false, errorCode: CANCELLED };
    }
    return picked;
  };
}

/** Whether the picked file itself is checked. Photos can have any size and type, so their scaled version is checked. */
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
    trackCopy(uri);
    return { uri, name, type: mimeType, size: sizeBytes };
  } catch (failure) {
    documentFailed(failure, mode, 'resize');
    return document;
  }
}

const copies = new Set<string>();

/** Remembers a copy of an identity document, so that `deletePickedDocuments` can delete it from the device. */
const trackCopy = (uri: string) => void copies.add(uri);
export function deletePickedDocuments() {
  for (const uri of copies) deleteTempFile(uri);
  copies.clear();
}
atLogout(deletePickedDocuments);

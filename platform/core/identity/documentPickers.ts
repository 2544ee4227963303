import { forgetFile } from '@/device/forgetFile';
import { type Picked, pickDocument, pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { atLogout } from '../session/atLogout';
import { showToastMessage } from '../utils/userMessages';

export type CaptureType = 'GALLERY' | 'CAMERA' | 'DOCUMENT';

/** A picked file, as the screens hand it on. */
export interface DocumentDetails {
  uri: string;
  /** Such as "image/jpeg". */
  type: string;
  name: string;
  size: number;
}

type PickerResult = { success: true; documentDetails: DocumentDetails } | { success: false; errorCode: string };

const CANCELLED = 'pickerCancelled';
/** The player does not let the app use the camera. */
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

/** Some phones and browsers do not say what a file is. */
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
  keepUntilLeft(uri);
  return { success: true, documentDetails: { uri, name, type: mimeType || typeByName(name), size: sizeBytes } };
}

async function openImages(source: 'library' | 'camera', mode: CaptureType): Promise<PickerResult> {
  try {
    return pickerResponseHandling(await pickImage(source), mode);
  } catch (failure) {
    documentFailed(failure, mode, 'picker');
    // Browsers refuse what they do not know as a picture, such as an iPhone's on many computers.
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
 * Picks for one place. An iPhone brings a photo from the cloud long after its gallery has closed, when the player may have
 * opened another one: of all that are open at once, the newest that brings a file counts.
 */
export function picksForOnePlace() {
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

/** Cameras take pictures of any size and kind: what counts is the scaled one. */
export const isJudgedAsPicked = (mode: CaptureType) => mode === 'DOCUMENT';

/** What is really sent: a picture as a JPEG of bounded size, or as it is when that fails. */
export async function scaledDocument(document: DocumentDetails, mode: CaptureType): Promise<DocumentDetails> {
  if (!document.type.includes('image')) return document;
  try {
    const { uri, name, mimeType, sizeBytes } = await scalePicture({
      ...document,
      mimeType: document.type,
      sizeBytes: document.size,
    });
    keepUntilLeft(uri);
    return { uri, name, type: mimeType, size: sizeBytes };
  } catch (failure) {
    documentFailed(failure, mode, 'resize');
    return document;
  }
}

const copies = new Set<string>();

/** No picture of a paper stays on the device. */
const keepUntilLeft = (uri: string) => void copies.add(uri);
export function forgetPapers() {
  for (const uri of copies) forgetFile(uri);
  copies.clear();
}
atLogout(forgetPapers);

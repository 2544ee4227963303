import { formFile } from '@/device/formFile';
import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '@/platform/core/http/apiCallTimeout';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';

// The constants named `…_MODEL` have a sample value for each field that `validFields` accepts.

const url = (path: string) => `${baseUrl()}api/${path}`;

const METHOD_MODEL = {
  /** 4 is the Aadhaar card, 5 the voter ID. */
  documentType: 0,
  /** For example "FASTEST". */
  tag: '',
  isEnabled: true,
  /** Replaces the method's default second line. */
  text: '',
};
export type AddressMethod = ValidFields<typeof METHOD_MODEL>;

export const DEFAULT_ADDRESS_VERIFICATION_MODE: AddressMethod[] = [
  { documentType: 4, tag: 'FASTEST', isEnabled: true },
  { documentType: 5, isEnabled: true },
];

/** Returns the documents on offer: the server's list, even an empty one, or the default if there is no list. */
export async function getAddressDocModes(): Promise<AddressMethod[]> {
  const reply = await get<unknown>({ url: url('landing/address'), onlyReads: true });
  return (
    validFields({ addressDocs: [METHOD_MODEL] }, reply.success && reply.body)?.addressDocs ??
    DEFAULT_ADDRESS_VERIFICATION_MODE
  );
}

const DOCUMENT_MODEL = {
  /** One of `VERIFICATION_STATUS`. */
  status: 0,
  /** Why the document was rejected: a key of `ADDRESS_STATUS_DATA`. */
  reasonCode: 0,
  /** Replaces the app's heading for the verdict. */
  remark: '',
  /** Shown if the app has no text for the verdict. */
  displayMessage: '',
  name: '',
  dob: '',
  state: '',
  /** The last digits only. */
  aadharNumber: '',
  voterId: '',
  /** Used if the record itself has no name or state. */
  data: { name: '', state: '' },
};
/** The server's record of a submitted document, with its verdict. */
export type DocumentRecord = ValidFields<typeof DOCUMENT_MODEL>;

const isEmpty = (record?: object) => Object.keys(record ?? {}).length === 0;

/** Returns the documents that the player has submitted, with their verdicts, or undefined if the call failed. */
export async function verifyAddressStatus(): Promise<{ aadhar?: DocumentRecord; voter?: DocumentRecord } | undefined> {
  const reply = await get<ServerEnvelope>({ url: url('address/status'), onlyReads: true });
  const found = reply.success
    ? validFields({ aadhar: DOCUMENT_MODEL, voter: DOCUMENT_MODEL }, reply.body.data)
    : undefined;
  // A document that was never submitted is an empty record.
  return (
    found && {
      aadhar: isEmpty(found.aadhar) ? undefined : found.aadhar,
      voter: isEmpty(found.voter) ? undefined : found.voter,
    }
  );
}

/** Whether the PAN and either a bank account or a UPI ID are verified. */
export async function isKycDone(): Promise<boolean> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}bfm/api/getcashprofile`, onlyReads: true });
  const statuses = reply.success ? validFields({ pSt: 0, bASt: 0, uSt: 0 }, reply.body.data) : undefined;
  const { pSt: panStatus, bASt: bankStatus, uSt: upiStatus } = statuses ?? {};
  const { VERIFIED } = VERIFICATION_STATUS;
  return panStatus === VERIFIED && (bankStatus === VERIFIED || upiStatus === VERIFIED);
}

export async function isPanInReview(): Promise<boolean> {
  const reply = await get<unknown>({ url: url('user/status?document=pan'), onlyReads: true });
  return validFields({ panStatus: 0 }, reply.success && reply.body)?.panStatus === VERIFICATION_STATUS.MANUAL_REVIEW;
}

/** Whether the app may show this page of DigiLocker: only over HTTPS or, for the local server, from that server. */
export function isSafePage(link: string): boolean {
  try {
    const { protocol, origin } = new URL(link);
    return protocol === 'https:' || origin === new URL(baseUrl()).origin;
  } catch {
    return false;
  }
}

/** Returns the page on which the player agrees to share their Aadhaar card, and the id for `verifyAadharStatus`. */
export async function getDigilockerLink(state: string): Promise<{ link: string; taskId: string } | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/link-generate'), data: { state } });
  const body = reply.success ? validFields({ success: true, link: '', taskId: '' }, reply.body.data) : undefined;
  const { success, link = '', taskId = '' } = body ?? {};
  return success && taskId && isSafePage(link) ? { link, taskId } : undefined;
}

/** Returns the verdict on the Aadhaar card, or undefined if the call failed or the player has not shared the card. */
export async function verifyAadharStatus(taskId?: string): Promise<DocumentRecord | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/verify'), data: { taskId } });
  return reply.success ? validFields({ aadhar: DOCUMENT_MODEL }, reply.body.data)?.aadhar : undefined;
}

/** The details of a voter ID, after the player has checked and perhaps corrected them. */
interface ConfirmedVoter {
  /** Identifies the upload from which the details were read. */
  taskId?: string;
  voterId?: string;
  name?: string;
  /** The state that the player selected. `extractedState` is the one on the card. */
  state?: string;
  extractedState?: string;
}

export async function verifyVoterId(data: ConfirmedVoter): Promise<DocumentRecord | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/voter/verify'), data });
  return reply.success ? validFields(DOCUMENT_MODEL, reply.body.data) : undefined;
}

const EXTRACTED_VOTER_MODEL = { name: '', voterId: '', state: '', taskId: '', isStateMismatch: true };
/** The details that the server read from a voter ID. */
export type ExtractedVoter = Omit<ValidFields<typeof EXTRACTED_VOTER_MODEL>, 'isStateMismatch'>;

interface Extraction {
  success: boolean;
  /** Why the card was rejected. */
  message?: string;
  details?: ExtractedVoter;
  isStateMismatch?: boolean;
}

export async function uploadAndExtractVoterIdDetails(
  front: DocumentDetails,
  back: DocumentDetails,
  state: string,
): Promise<Extraction> {
  try {
    const data = new FormData();
    data.append('images', await formFile(front));
    data.append('images', await formFile(back));
    const reply = await post<unknown>({
      url: url(`address/v1/voter/extract?state=${encodeURIComponent(state)}`),
      data,
      headers: { 'Content-Type': 'multipart/form-data' },
      // The full time, even if the server has set a shorter one: on a slow connection, two pictures take a while.
      timer: DEFAULT_API_CALL_TIMEOUT_MS,
    });
    const body = validFields({ success: true, message: '', data: EXTRACTED_VOTER_MODEL }, reply.success && reply.body);
    const { isStateMismatch, ...details } = body?.data ?? {};
    return { success: body?.success === true, message: body?.message, details, isStateMismatch };
  } catch {
    // The picked file may have been changed or deleted meanwhile.
    return { success: false };
  }
}

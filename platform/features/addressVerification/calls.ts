import { formFile } from '@/device/formFile';
import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '@/platform/core/http/apiCallTimeout';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';

const url = (path: string) => `${baseUrl()}api/${path}`;

const METHOD = {
  documentType: 0,
  /** For example "FASTEST". */
  tag: '',
  isEnabled: true,
  /** Replaces the method's default second line. */
  text: '',
};
export type AddressMethod = ValidFields<typeof METHOD>;

export const DEFAULT_ADDRESS_VERIFICATION_MODE: AddressMethod[] = [
  { documentType: 4, tag: 'FASTEST', isEnabled: true },
  { documentType: 5, isEnabled: true },
];

/** Returns the verification methods on offer. An empty list from the server doesn't fall back to the default. */
export async function getAddressDocModes(): Promise<AddressMethod[]> {
  const reply = await get<unknown>({ url: url('landing/address'), onlyReads: true });
  return (
    validFields({ addressDocs: [METHOD] }, reply.success && reply.body)?.addressDocs ??
    DEFAULT_ADDRESS_VERIFICATION_MODE
  );
}

const DOCUMENT = {
  status: 0,
  reasonCode: 0,
  remark: '',
  displayMessage: '',
  name: '',
  dob: '',
  state: '',
  /** The last digits only. */
  aadharNumber: '',
  voterId: '',
  data: { name: '', state: '' },
};
/** The server's record of a submitted document, with its verdict. */
export type DocumentRecord = ValidFields<typeof DOCUMENT>;

const isEmpty = (record?: object) => Object.keys(record ?? {}).length === 0;

/** Returns the documents submitted earlier, or undefined if the server doesn't say. */
export async function verifyAddressStatus(): Promise<{ aadhar?: DocumentRecord; voter?: DocumentRecord } | undefined> {
  const reply = await get<ServerEnvelope>({ url: url('address/status'), onlyReads: true });
  const found = reply.success ? validFields({ aadhar: DOCUMENT, voter: DOCUMENT }, reply.body.data) : undefined;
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
  const { pSt, bASt, uSt } = (reply.success && validFields({ pSt: 0, bASt: 0, uSt: 0 }, reply.body.data)) || {};
  const { VERIFIED } = VERIFICATION_STATUS;
  return pSt === VERIFIED && (bASt === VERIFIED || uSt === VERIFIED);
}

export async function isPanInReview(): Promise<boolean> {
  const reply = await get<unknown>({ url: url(`user/status?document=${encodeURIComponent('pan')}`), onlyReads: true });
  return validFields({ panStatus: 0 }, reply.success && reply.body)?.panStatus === VERIFICATION_STATUS.MANUAL_REVIEW;
}

/** Whether the consent flow may open this page: only over HTTPS or, for local servers, from the app's own host. */
export function isSafePage(link: string): boolean {
  try {
    const { protocol, origin } = new URL(link);
    return protocol === 'https:' || origin === new URL(baseUrl()).origin;
  } catch {
    return false;
  }
}

/** Returns the link to the consent page, or undefined if the page is unavailable. */
export async function getDigilockerLink(state: string): Promise<{ link: string; taskId: string } | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/link-generate'), data: { state } });
  const body = reply.success ? validFields({ success: true, link: '', taskId: '' }, reply.body.data) : undefined;
  const { success, link = '', taskId = '' } = body ?? {};
  return success && taskId && isSafePage(link) ? { link, taskId } : undefined;
}

/** Returns undefined if there is no verdict, because the call failed or consent was not given. */
export async function verifyAadharStatus(taskId?: string): Promise<DocumentRecord | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/verify'), data: { taskId } });
  return reply.success ? validFields({ aadhar: DOCUMENT }, reply.body.data)?.aadhar : undefined;
}

interface ConfirmedVoter {
  taskId?: string;
  voterId?: string;
  name?: string;
  state?: string;
  extractedState?: string;
}

export async function verifyVoterId(data: ConfirmedVoter): Promise<DocumentRecord | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/voter/verify'), data });
  return reply.success ? validFields(DOCUMENT, reply.body.data) : undefined;
}

const EXTRACTED_VOTER = { name: '', voterId: '', state: '', taskId: '', isStateMismatch: true };
/** The details that the server read from a voter ID. */
export type ExtractedVoter = Omit<ValidFields<typeof EXTRACTED_VOTER>, 'isStateMismatch'>;

export interface Extraction {
  success: boolean;
  /** Why the card was rejected. */
  message?: string;
  reading?: ExtractedVoter;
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
      // Two pictures take a while to upload on a slow connection.
      timer: DEFAULT_API_CALL_TIMEOUT_MS,
    });
    const body = validFields({ success: true, message: '', data: EXTRACTED_VOTER }, reply.success && reply.body);
    const { isStateMismatch, ...reading } = body?.data ?? {};
    return { success: body?.success === true, message: body?.message, reading, isStateMismatch };
  } catch {
    // The system may have deleted the picked file.
    return { success: false };
  }
}

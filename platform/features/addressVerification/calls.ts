import { formFile } from '@/device/formFile';
import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '@/platform/core/http/apiCallTimeout';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';

const url = (path: string) => `${baseUrl()}api/${path}`;

const METHOD = {
  documentType: 0,
  /** Such as "FASTEST". */
  tag: '',
  isEnabled: true,
  /** In place of the method's own second line. */
  text: '',
};
export type AddressMethod = Fitted<typeof METHOD>;

export const DEFAULT_ADDRESS_VERIFICATION_MODE: AddressMethod[] = [
  { documentType: 4, tag: 'FASTEST', isEnabled: true },
  { documentType: 5, isEnabled: true },
];

/** The ways to prove an address now. An empty list of the server's counts too. */
export async function getAddressDocModes(): Promise<AddressMethod[]> {
  const reply = await get<unknown>({ url: url('landing/address'), onlyReads: true });
  return (
    fitted({ addressDocs: [METHOD] }, reply.success && reply.body)?.addressDocs ?? DEFAULT_ADDRESS_VERIFICATION_MODE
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
  /** Its last digits. */
  aadharNumber: '',
  voterId: '',
  data: { name: '', state: '' },
};
/** What the server has made of a document. */
export type DocumentRecord = Fitted<typeof DOCUMENT>;

const isEmpty = (record?: object) => Object.keys(record ?? {}).length === 0;

/** What was handed in before; undefined when the server does not tell. */
export async function verifyAddressStatus(): Promise<{ aadhar?: DocumentRecord; voter?: DocumentRecord } | undefined> {
  const reply = await get<ServerEnvelope>({ url: url('address/status'), onlyReads: true });
  const found = reply.success ? fitted({ aadhar: DOCUMENT, voter: DOCUMENT }, reply.body.data) : undefined;
  return (
    found && {
      aadhar: isEmpty(found.aadhar) ? undefined : found.aadhar,
      voter: isEmpty(found.voter) ? undefined : found.voter,
    }
  );
}

/** PAN, and a bank account or UPI ID, are verified. */
export async function isKycDone(): Promise<boolean> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}bfm/api/getcashprofile`, onlyReads: true });
  const { pSt, bASt, uSt } = (reply.success && fitted({ pSt: 0, bASt: 0, uSt: 0 }, reply.body.data)) || {};
  const { VERIFIED } = VERIFICATION_STATUS;
  return pSt === VERIFIED && (bASt === VERIFIED || uSt === VERIFIED);
}

export async function isPanInReview(): Promise<boolean> {
  const reply = await get<unknown>({ url: url(`user/status?document=${encodeURIComponent('pan')}`), onlyReads: true });
  return fitted({ panStatus: 0 }, reply.success && reply.body)?.panStatus === VERIFICATION_STATUS.MANUAL_REVIEW;
}

/** Only pages of a safe address may be filled in; a local server's own are the only ones without. */
export function isSafePage(link: string): boolean {
  try {
    const { protocol, origin } = new URL(link);
    return protocol === 'https:' || origin === new URL(baseUrl()).origin;
  } catch {
    return false;
  }
}

/** Where the player consents; undefined when there is no such page now. */
export async function getDigilockerLink(state: string): Promise<{ link: string; taskId: string } | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/link-generate'), data: { state } });
  const answer = reply.success ? fitted({ success: true, link: '', taskId: '' }, reply.body.data) : undefined;
  const { success, link = '', taskId = '' } = answer ?? {};
  return success && taskId && isSafePage(link) ? { link, taskId } : undefined;
}

/** Undefined when there is no verdict: the call has failed, or nobody has consented. */
export async function verifyAadharStatus(taskId?: string): Promise<DocumentRecord | undefined> {
  const reply = await post<ServerEnvelope>({ url: url('address/v1/aadhar/verify'), data: { taskId } });
  return reply.success ? fitted({ aadhar: DOCUMENT }, reply.body.data)?.aadhar : undefined;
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
  return reply.success ? fitted(DOCUMENT, reply.body.data) : undefined;
}

const READING = { name: '', voterId: '', state: '', taskId: '', isStateMismatch: true };
/** What the server has read from a voter ID. */
export type VoterReading = Omit<Fitted<typeof READING>, 'isStateMismatch'>;

export interface Extraction {
  success: boolean;
  /** Why the card was not taken. */
  message?: string;
  reading?: VoterReading;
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
      // Two pictures take their time on a slow line.
      timer: DEFAULT_API_CALL_TIMEOUT_MS,
    });
    const answer = fitted({ success: true, message: '', data: READING }, reply.success && reply.body);
    const { isStateMismatch, ...reading } = answer?.data ?? {};
    return { success: answer?.success === true, message: answer?.message, reading, isStateMismatch };
  } catch {
    // The phone may have thrown the picked file away.
    return { success: false };
  }
}

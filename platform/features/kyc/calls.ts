import { formFile } from '@/device/formFile';
import { get, post } from '@/platform/core/http/ApiCall';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';

// A PAN card takes four steps: upload a picture, let the player correct what was read from it, send the details
// (`verifyPan`), then poll for the result (`documentPolling`). A bank account needs no picture.
// The responses have no envelope. `validFields` checks them against the sample values in the constants.

const url = (path: string) => `${baseUrl()}api/${path}`;
const SOMETHING_WENT_WRONG = 'Something went wrong';
const UPLOAD_FAILED = 'Upload failed, please try again in some time';
/** A picture takes a while to upload on a slow connection. */
const UPLOAD_TIMEOUT_MS = 65_000;

/** What the player has submitted, and its `KYC_METHOD_STATUS`. */
const SUBMISSION = {
  documentType: 0,
  status: 0,
  reasonCode: 0,
  remark: '',
  name: '',
  dob: '',
  documentNumber: '',
};
const ADDRESS_DOC = { ...SUBMISSION, tag: '', isEnabled: true, text: '', isLastUsed: true, state: '' };
/** A kind of document that proves an address. `tag` (such as "FASTEST") and `text` are shown on its button. */
export type AddressDoc = ValidFields<typeof ADDRESS_DOC>;

const DOCUMENT = {
  ...SUBMISSION,
  optional: true,
  ifsc: '',
  bank: '',
  bankImageUrl: '',
  isRewardApplicable: true,
  rewardAmountMessage: '',
  missionId: 0,
  addressDocs: [ADDRESS_DOC],
};
/** A step of the identity check: PAN card, bank account or address. Only the address has `addressDocs`. */
export type KycDocument = ValidFields<Omit<typeof DOCUMENT, 'addressDocs'>> & { addressDocs?: AddressDoc[] };

const LANDING = { documents: [DOCUMENT], isKycVerified: true, headingCode: 0 };
export interface KycLandingData {
  documents: KycDocument[];
  isKycVerified?: boolean;
  /** A key of `KYC_HEADING_CODES`. */
  headingCode?: number;
}

/** Loads the steps of the identity check. Returns undefined if that failed. */
export async function kycStatusCheck(): Promise<KycLandingData | undefined> {
  const reply = await get<unknown>({ url: url('landing/kyc'), onlyReads: true });
  const data = validFields(LANDING, reply.success && reply.body);
  return data?.documents?.length ? { ...data, documents: data.documents } : undefined;
}

const PAN_DATA = { name: '', dob: '', documentNumber: '', taskId: '' };
/** What the server has read from a PAN card. `taskId` identifies the upload. */
export type PanData = ValidFields<typeof PAN_DATA>;

const EXTRACTION = {
  /** Whether the server has accepted the file. */
  success: true,
  message: '',
  remark: '',
  /** Whether all details could be read. */
  extractSuccess: true,
  reasonCode: 0,
  /** Whether the player has to take another picture, because this one is unusable. */
  isErrorPage: true,
  data: PAN_DATA,
};
/** The additional fields say why the upload failed, for analytics, which also expects an empty `responseBody`. */
type Extraction = ValidFields<typeof EXTRACTION> & {
  reason?: 'STATUS_FALSE' | 'EXCEPTION';
  exception?: string;
  responseBody?: object;
};

export async function uploadAndExtractPanDetails(file: DocumentDetails): Promise<Extraction> {
  const failed = { success: false, remark: UPLOAD_FAILED } as const;
  try {
    const data = new FormData();
    data.append('image', await formFile({ uri: file.uri, name: file.name, type: file.type }));
    const headers = { 'Content-Type': 'multipart/form-data' };
    const reply = await post<unknown>({
      url: url('kyc/extractDocDetails'),
      data,
      headers,
      timer: UPLOAD_TIMEOUT_MS,
    });
    const extraction = validFields(EXTRACTION, reply.success && reply.body);
    return extraction ?? { ...failed, reason: 'STATUS_FALSE', responseBody: {} };
  } catch (failure) {
    return { ...failed, reason: 'EXCEPTION', exception: failure instanceof Error ? failure.message : String(failure) };
  }
}

const VERIFICATION = { success: true, taskId: '', remark: '' };
/** `taskId` identifies the started check. `isLost`: no valid response, so the details may have arrived or not. */
export type Verification = ValidFields<typeof VERIFICATION> & { isLost?: boolean };
export const LOST_VERIFICATION: Verification = { success: false, remark: SOMETHING_WENT_WRONG, isLost: true };

async function verify(path: string, data: object): Promise<Verification> {
  const reply = await post<unknown>({ url: url(path), data });
  return validFields(VERIFICATION, reply.success && reply.body) ?? LOST_VERIFICATION;
}

interface BankDetails {
  name: string;
  accountNumber: string;
  ifsc: string;
  /** Whether this account replaces one that was submitted before. The old values identify that one. */
  isEdit?: boolean;
  oldAccountNumber?: string;
  oldIfsc?: string;
}
export const verifyBank = (details: BankDetails) => verify('verify/bank', details);

export interface PanDetails {
  taskId?: string;
  name: string;
  /** YYYY-MM-DD */
  dob: string;
  documentNumber: string;
  /** Whether the player has corrected what was read from the card. */
  isEdited: boolean;
}
export const verifyPan = (details: PanDetails) => verify('verify/pan', details);

/** Returns the `KYC_METHOD_STATUS` of a check, or an empty object if the request failed. */
export async function documentPolling(taskId: string): Promise<{ status?: number; remark?: string }> {
  const reply = await get<unknown>({
    url: url(`document/status?taskId=${encodeURIComponent(taskId)}`),
    onlyReads: true,
  });
  return validFields({ status: 0, remark: '' }, reply.success && reply.body) ?? {};
}

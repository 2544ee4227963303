import { formFile } from '@/device/formFile';
import { get, post } from '@/platform/core/http/ApiCall';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';

/** These responses have no envelope: the data is in the body itself. */

const url = (path: string) => `${baseUrl()}api/${path}`;
const SOMETHING_WENT_WRONG = 'Something went wrong';
const UPLOAD_FAILED = 'Upload failed, please try again in some time';
/** A picture takes a while to upload on a slow connection. */
const UPLOAD_TIMEOUT_MS = 65_000;

const ATTEMPT = {
  documentType: 0,
  status: 0,
  reasonCode: 0,
  remark: '',
  name: '',
  dob: '',
  documentNumber: '',
};
const ADDRESS_DOC = { ...ATTEMPT, tag: '', isEnabled: true, text: '', isLastUsed: true, state: '' };
/** One way to verify an address, with the user's last attempt. */
export type AddressDoc = ValidFields<typeof ADDRESS_DOC>;

const DOCUMENT = {
  ...ATTEMPT,
  optional: true,
  ifsc: '',
  bank: '',
  bankImageUrl: '',
  isRewardApplicable: true,
  rewardAmountMessage: '',
  missionId: 0,
  addressDocs: [ADDRESS_DOC],
};
/** One step of the KYC page. */
export type KycDocument = ValidFields<Omit<typeof DOCUMENT, 'addressDocs'>> & { addressDocs?: AddressDoc[] };

const LANDING = { documents: [DOCUMENT], isKycVerified: true, headingCode: 0 };
export interface KycLandingData {
  documents: KycDocument[];
  isKycVerified?: boolean;
  headingCode?: number;
}

/** Returns undefined if the steps could not be loaded. */
export async function kycStatusCheck(): Promise<KycLandingData | undefined> {
  const reply = await get<unknown>({ url: url('landing/kyc'), onlyReads: true });
  const data = validFields(LANDING, reply.success && reply.body);
  return data?.documents?.length ? { ...data, documents: data.documents } : undefined;
}

const PAN_DATA = { name: '', dob: '', documentNumber: '', taskId: '' };
/** The data that was read from the PAN card. */
export type PanData = ValidFields<typeof PAN_DATA>;

const EXTRACTION = {
  success: true,
  message: '',
  remark: '',
  extractSuccess: true,
  reasonCode: 0,
  isErrorPage: true,
  data: PAN_DATA,
};
type Extraction = ValidFields<typeof EXTRACTION> & { reason?: 'STATUS_FALSE' | 'EXCEPTION'; exception?: string };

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
    return extraction ?? { ...failed, reason: 'STATUS_FALSE' };
  } catch (failure) {
    return { ...failed, reason: 'EXCEPTION', exception: String(failure) };
  }
}

const VERIFICATION = { success: true, taskId: '', remark: '' };
/** `isLost`: it is unknown whether the server received the request. */
export type Verification = ValidFields<typeof VERIFICATION> & { isLost?: boolean };

async function verify(path: string, data: object): Promise<Verification> {
  const reply = await post<unknown>({ url: url(path), data });
  const answer = validFields(VERIFICATION, reply.success && reply.body);
  return answer ?? { success: false, remark: SOMETHING_WENT_WRONG, isLost: true };
}

interface BankDetails {
  name: string;
  accountNumber: string;
  ifsc: string;
  /** Replaces an account that was submitted before, which the old values identify. */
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
  /** The player corrected something that was read from the card. */
  isEdited: boolean;
}
export const verifyPan = (details: PanDetails) => verify('verify/pan', details);

/** Returns the status of a verification, or an empty object if the request failed. */
export async function documentPolling(taskId: string): Promise<{ status?: number; remark?: string }> {
  const reply = await get<unknown>({
    url: url(`document/status?taskId=${encodeURIComponent(taskId)}`),
    onlyReads: true,
  });
  return validFields({ status: 0, remark: '' }, reply.success && reply.body) ?? {};
}

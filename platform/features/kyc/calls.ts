import { formFile } from '@/device/formFile';
import { get, post } from '@/platform/core/http/ApiCall';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';

/** These replies have no envelope: what they say stands in the body itself. */

const url = (path: string) => `${baseUrl()}api/${path}`;
const SOMETHING_WENT_WRONG = 'Something went wrong';
const UPLOAD_FAILED = 'Upload failed, please try again in some time';
/** A picture takes its time on a slow line. */
const UPLOAD_LIMIT_MS = 65_000;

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
/** One way to prove an address, with the user's last attempt at it. */
export type AddressDoc = Fitted<typeof ADDRESS_DOC>;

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
export type KycDocument = Fitted<Omit<typeof DOCUMENT, 'addressDocs'>> & { addressDocs?: AddressDoc[] };

const LANDING = { documents: [DOCUMENT], isKycVerified: true, headingCode: 0 };
export interface KycLandingData {
  documents: KycDocument[];
  isKycVerified?: boolean;
  headingCode?: number;
}

/** Undefined when the steps could not be loaded. */
export async function kycStatusCheck(): Promise<KycLandingData | undefined> {
  const reply = await get<unknown>({ url: url('landing/kyc'), onlyReads: true });
  const data = fitted(LANDING, reply.success && reply.body);
  return data?.documents?.length ? { ...data, documents: data.documents } : undefined;
}

const PAN_DATA = { name: '', dob: '', documentNumber: '', taskId: '' };
/** What was read from the card. */
export type PanData = Fitted<typeof PAN_DATA>;

const EXTRACTION = {
  success: true,
  message: '',
  remark: '',
  extractSuccess: true,
  reasonCode: 0,
  isErrorPage: true,
  data: PAN_DATA,
};
type Extraction = Fitted<typeof EXTRACTION> & { reason?: 'STATUS_FALSE' | 'EXCEPTION'; exception?: string };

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
      timer: UPLOAD_LIMIT_MS,
    });
    const extraction = fitted(EXTRACTION, reply.success && reply.body);
    return extraction ?? { ...failed, reason: 'STATUS_FALSE' };
  } catch (failure) {
    return { ...failed, reason: 'EXCEPTION', exception: String(failure) };
  }
}

const VERIFICATION = { success: true, taskId: '', remark: '' };
/** `isLost`: nobody knows whether the server has heard the request. */
export type Verification = Fitted<typeof VERIFICATION> & { isLost?: boolean };

async function verify(path: string, data: object): Promise<Verification> {
  const reply = await post<unknown>({ url: url(path), data });
  const answer = fitted(VERIFICATION, reply.success && reply.body);
  return answer ?? { success: false, remark: SOMETHING_WENT_WRONG, isLost: true };
}

interface BankDetails {
  name: string;
  accountNumber: string;
  ifsc: string;
  /** Takes the place of an account that was sent before: then the old one is named too. */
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
  /** Something was corrected after the reading. */
  isEdited: boolean;
}
export const verifyPan = (details: PanDetails) => verify('verify/pan', details);

/** How a check stands; nothing when the request has failed. */
export async function documentPolling(taskId: string): Promise<{ status?: number; remark?: string }> {
  const reply = await get<unknown>({
    url: url(`document/status?taskId=${encodeURIComponent(taskId)}`),
    onlyReads: true,
  });
  return fitted({ status: 0, remark: '' }, reply.success && reply.body) ?? {};
}

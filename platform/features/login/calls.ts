import { deviceInfo } from '@/device/deviceInfo';
import { VERIFICATION_CHANNELS } from '@/platform/core/constants';
import {
  type ApiResult,
  acceptedBody,
  get,
  getErrorCode,
  getErrorMessage,
  isAccepted,
  post,
  type ServerEnvelope,
} from '@/platform/core/http/ApiCall';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '@/platform/core/http/apiCallTimeout';
import { replacePendingLogout } from '@/platform/core/session/pendingLogout';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { generateRandomID } from '@/platform/core/utils/texts';
import { baseUrl } from '@/platform/core/utils/urls';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { codeRequestFailed } from './events';
import type { SignedInUser } from './SignedInUser';

export interface CallError {
  message: string;
  code?: number;
}
export type Outcome<T> = { ok: true; data: T } | { ok: false; error: CallError };

/** An error may have any HTTP status. The server's reason is in the first error of the response. */
function dataOrError<T>(result: ApiResult<ServerEnvelope<T>>): Outcome<T> {
  if (!result.success) return { ok: false, error: { message: result.errorMessage, code: result.errorCode } };
  const accepted = acceptedBody(result);
  if (accepted) return { ok: true, data: accepted.data as T };
  return { ok: false, error: { message: getErrorMessage(result.body), code: getErrorCode(result.body) } };
}

/** The user sees a spinner meanwhile, and can only retry afterwards. */
const REQUEST_TIMEOUT_MS = 20_000;

export async function requestOTP(mobile: string, isPhoneAutoRead: boolean): Promise<Outcome<unknown>> {
  const url = `${baseUrl()}api/auth/v4/getOTP?q=${generateRandomID(8)}`;
  const data = { verificationChannel: VERIFICATION_CHANNELS.mobile, mobile };
  const result = await post({ url, data, timer: REQUEST_TIMEOUT_MS });
  const outcome = dataOrError(result);
  if (outcome.ok) {
    void AsyncStorageProvider.setSentCode({ mobile, phoneAutoRead: isPhoneAutoRead, sentAt: Date.now() });
  } else {
    const networkError = result.success ? undefined : result.error;
    codeRequestFailed({ url, message: outcome.error.message, mobile, isPhoneAutoRead, networkError });
  }
  return outcome;
}

interface OtpRecord {
  phone: string;
  otp: string;
  language: string;
  inviteCode: string;
  autoApplied: boolean;
  device_id: string;
  androidId: string;
  appsFlyer: object;
  isOTPAutoRead: boolean;
  isPhoneAutoRead: boolean;
}

export async function validateLoginOTP(record: OtpRecord): Promise<Outcome<SignedInUser>> {
  const url = `${baseUrl()}api/auth/validateOTP`;
  const channel = { verificationChannel: VERIFICATION_CHANNELS.mobile, version: deviceInfo().versionName };
  const data = { ...record, ...channel };
  // Uses the long timeout, because the server accepts a code only once, even if its response is no longer awaited.
  const timer = DEFAULT_API_CALL_TIMEOUT_MS;
  return replacePendingLogout(async () => dataOrError(await post<ServerEnvelope<SignedInUser>>({ url, data, timer })));
}

export async function validateTrueCallerData(record: object): Promise<Outcome<SignedInUser>> {
  const url = `${baseUrl()}api/auth/trueCaller`;
  return replacePendingLogout(async () => dataOrError(await post<ServerEnvelope<SignedInUser>>({ url, data: record })));
}

/** `isRefused`: the server rejected the code and said why. Otherwise the check itself failed. */
type ReferralCheck = { valid: true } | { valid: false; isRefused: boolean; message: string };

export async function verifyReferralCode(code: string): Promise<ReferralCheck> {
  const url = `${baseUrl()}api/validateReferralCode?referralcode=${encodeURIComponent(code)}`;
  const result = await get({ url, onlyReads: true });
  if (isAccepted(result)) return { valid: true };
  const reason: unknown = result.success ? result.body.status?.errors?.[0]?.data : undefined;
  const isRefused = typeof reason === 'string' && reason !== '';
  const message = isRefused ? reason : languagesJson.getValue('errorMessage', 'referralApplyError');
  return { valid: false, isRefused, message };
}

/** Whether the code was added to the account and, if not, why. */
interface AttachedReferral {
  success: boolean;
  msg?: string;
}

export async function sendReferralCode(
  phoneNumber: string,
  userId: string,
  referral_code: string,
): Promise<Outcome<{ body?: AttachedReferral }>> {
  const url = `${baseUrl()}api/auth/referralAttach`;
  return dataOrError(
    await post<ServerEnvelope<{ body?: AttachedReferral }>>({ url, data: { phoneNumber, userId, referral_code } }),
  );
}

export const sendRetrievedApksToServer = (installedApps: string[], deviceId: string) =>
  post({ url: `${baseUrl()}api/user/installedApk`, data: { installedAPKs: installedApps.join(', '), deviceId } });

export const sendDeviceInfo = (deviceId: string, data: object) =>
  post({ url: `${baseUrl()}api/auth/fraudDataDump`, data: { deviceId, data } });

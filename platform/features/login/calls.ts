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
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { codeRequestFailed } from './events';
import type { SignedInUser } from './SignedInUser';

export interface CallError {
  message: string;
  code?: number;
}
export type Outcome<T> = { ok: true; data: T } | { ok: false; error: CallError };

/** The server reports some errors with HTTP status 200. */
function dataOrError<T>(result: ApiResult<ServerEnvelope<T>>): Outcome<T> {
  if (!result.success) return { ok: false, error: { message: result.errorMessage, code: result.errorCode } };
  const accepted = acceptedBody(result);
  if (accepted) return { ok: true, data: accepted.data as T };
  return { ok: false, error: { message: getErrorMessage(result.body), code: getErrorCode(result.body) } };
}

/** Shorter than the default, because the user can only retry after the timeout. */
const CODE_REQUEST_TIMEOUT_MS = 20_000;

/** `isPhoneAutoRead`: the device suggested the number. */
export async function requestOTP(
  mobile: string,
  isPhoneAutoRead: boolean,
  endedBy?: AbortSignal,
): Promise<Outcome<unknown>> {
  // `q` is a random value that makes the address of each request unique.
  const url = `${baseUrl()}api/auth/v4/getOTP?q=${generateRandomID(8)}`;
  const data = { verificationChannel: VERIFICATION_CHANNELS.mobile, mobile };
  const result = await post({ url, data, timer: CODE_REQUEST_TIMEOUT_MS, endedBy });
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
  /** The code of an invitation link, and whether it was accepted. */
  inviteCode: string;
  autoApplied: boolean;
  /** The token for push messages, not an ID of the device. */
  device_id: string;
  androidId: string;
  appsFlyer: object;
  /** The code was submitted automatically; the device suggested the number. */
  isOTPAutoRead: boolean;
  isPhoneAutoRead: boolean;
}

// Both calls that sign in use `replacePendingLogout`: an earlier logout that the server has not confirmed would
// otherwise be repeated later, and end the new session.

export async function validateLoginOTP(record: OtpRecord, endedBy: AbortSignal): Promise<Outcome<SignedInUser>> {
  const url = `${baseUrl()}api/auth/validateOTP`;
  const channel = { verificationChannel: VERIFICATION_CHANNELS.mobile, version: deviceInfo().versionName };
  const data = { ...record, ...channel };
  // A long timeout: the server accepts a code only once, so the user couldn't retry after missing its response.
  const timer = DEFAULT_API_CALL_TIMEOUT_MS;
  return replacePendingLogout(async () =>
    dataOrError(await post<ServerEnvelope<SignedInUser>>({ url, data, timer, endedBy })),
  );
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

/** The fields' types, for `validFields`: whether the code was added to the account and, if not, why. */
const ATTACHED_REFERRAL = { success: true, msg: '' };

/** Adds a referral code to the user's account. Returns undefined if the server has not said whether it did. */
export async function sendReferralCode(phoneNumber: string, userId: string, referral_code: string) {
  const url = `${baseUrl()}api/auth/referralAttach`;
  const result = await post<ServerEnvelope<{ body?: unknown }>>({ url, data: { phoneNumber, userId, referral_code } });
  return validFields(ATTACHED_REFERRAL, acceptedBody(result)?.data?.body);
}

/** Reports the apps on this phone ("APKs"). */
export const sendRetrievedApksToServer = (installedApps: string[], deviceId: string) =>
  post({ url: `${baseUrl()}api/user/installedApk`, data: { installedAPKs: installedApps.join(', '), deviceId } });

export const sendDeviceInfo = (deviceId: string, data: object) =>
  post({ url: `${baseUrl()}api/auth/fraudDataDump`, data: { deviceId, data } });

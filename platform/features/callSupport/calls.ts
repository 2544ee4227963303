import { failureOf, get, isAccepted, post } from '@/platform/core/http/ApiCall';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { STATUS_TYPE_CONSTANT, type SupportStatus } from './statuses';

const DETAILS = { msg: '', ticketId: '' };
export type SupportDetails = ValidFields<typeof DETAILS>;

export interface SupportState {
  status: SupportStatus;
  details: SupportDetails;
}

const { NOT_ELIGIBLE, LIMIT_EXHAUSTED } = STATUS_TYPE_CONSTANT;

/** Only these statuses come from the server; the app sets the others. */
const isServerStatus = (status: unknown): status is SupportStatus =>
  typeof status === 'number' && status >= NOT_ELIGIBLE && status <= LIMIT_EXHAUSTED;

/** Returns the player's status, or undefined if the call failed. `told` is the response's own status, for analytics. */
export async function getCallSupportStatus(): Promise<(SupportState & { told: unknown }) | undefined> {
  const reply = await get({ url: `${baseUrl()}api/callSupport/status`, onlyReads: true });
  if (!reply.success) return undefined;
  const data = isRecord(reply.body.data) ? reply.body.data : {};
  // Some services omit a 0, or send an empty object instead. In a failed response, a missing status doesn't mean 0.
  const rawStatus = data.status ?? (isAccepted(reply) ? NOT_ELIGIBLE : undefined);
  const status = isRecord(rawStatus) ? NOT_ELIGIBLE : validFields(0, rawStatus, 'status');
  if (!isServerStatus(status)) return undefined;
  return { status, details: validFields(DETAILS, data.data) ?? {}, told: reply.body.status };
}

interface CallRequest {
  callingNumber: string;
  description: string;
  userId: string;
}

/** `refusal` is the server's message; 'failed' means that there was no response. */
type RequestOutcome = { accepted: SupportDetails } | { refusal: string } | 'failed';

export async function postCallSupportRequest(data: CallRequest): Promise<RequestOutcome> {
  const reply = await post({ url: `${baseUrl()}api/callSupport/request/create`, data });
  if (!reply.success) return 'failed';
  const responseData = isRecord(reply.body.data) ? reply.body.data : {};
  const isRefused = !isAccepted(reply) || responseData.status === 'failure';
  if (isRefused) return { refusal: validFields('', responseData.error, 'error') || failureOf(reply) };
  return { accepted: validFields(DETAILS, responseData.data) ?? {} };
}

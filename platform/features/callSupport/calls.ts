import { failureOf, get, isAccepted, post } from '@/platform/core/http/ApiCall';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { STATUS_TYPE_CONSTANT, type SupportStatus } from './statuses';

/** `msg` explains the status to the player. `ticketId` is the number of their open request. */
const DETAILS = { msg: '', ticketId: '' };
export type SupportDetails = ValidFields<typeof DETAILS>;

export interface SupportState {
  status: SupportStatus;
  details: SupportDetails;
}

const { NOT_ELIGIBLE, LIMIT_EXHAUSTED } = STATUS_TYPE_CONSTANT;

/** The server only sends the statuses up to `LIMIT_EXHAUSTED`; the app sets the others. */
const isServerStatus = (status: unknown): status is SupportStatus =>
  typeof status === 'number' && status >= NOT_ELIGIBLE && status <= LIMIT_EXHAUSTED;

/** Returns the player's status, or undefined if it is unknown. `callStatus` says how the call went, for analytics. */
export async function getCallSupportStatus(): Promise<(SupportState & { callStatus: unknown }) | undefined> {
  const reply = await get({ url: `${baseUrl()}api/callSupport/status`, onlyReads: true });
  if (!reply.success) return undefined;
  const data = isRecord(reply.body.data) ? reply.body.data : {};
  // Some services leave out a status of 0 (`NOT_ELIGIBLE`), or send an empty object instead. If the server rejected the
  // call, however, a missing status means that it is unknown.
  const rawStatus = data.status ?? (isAccepted(reply) ? NOT_ELIGIBLE : undefined);
  const status = isRecord(rawStatus) ? NOT_ELIGIBLE : validFields(0, rawStatus, 'status');
  if (!isServerStatus(status)) return undefined;
  return { status, details: validFields(DETAILS, data.data) ?? {}, callStatus: reply.body.status };
}

interface CallRequest {
  callingNumber: string;
  description: string;
  userId: string;
}

/** `refusal` is the server's message; 'failed' means that no usable response arrived. */
type RequestOutcome = { accepted: SupportDetails } | { refusal: string } | 'failed';

/** Asks support to call the player. */
export async function postCallSupportRequest(data: CallRequest): Promise<RequestOutcome> {
  const reply = await post({ url: `${baseUrl()}api/callSupport/request/create`, data });
  if (!reply.success) return 'failed';
  const responseData = isRecord(reply.body.data) ? reply.body.data : {};
  const isRefused = !isAccepted(reply) || responseData.status === 'failure';
  if (isRefused) return { refusal: validFields('', responseData.error, 'error') || failureOf(reply) };
  return { accepted: validFields(DETAILS, responseData.data) ?? {} };
}

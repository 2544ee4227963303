import { failureOf, get, isAccepted, post } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { isRecord } from '@/platform/core/utils/isRecord';
import { baseUrl } from '@/platform/core/utils/urls';
import { STATUS_TYPE_CONSTANT, type SupportStatus } from './statuses';

const DETAILS = { msg: '', ticketId: '' };
export type SupportDetails = Fitted<typeof DETAILS>;

export interface Standing {
  status: SupportStatus;
  details: SupportDetails;
}

const { NOT_ELIGIBLE, LIMIT_EXHAUSTED } = STATUS_TYPE_CONSTANT;

/** What the server can tell; the other states come of our calls. */
const isTold = (status: unknown): status is SupportStatus =>
  typeof status === 'number' && status >= NOT_ELIGIBLE && status <= LIMIT_EXHAUSTED;

/** Where the player stands; `told` is the server's own verdict on the call, for the reports. Undefined when it failed. */
export async function getCallSupportStatus(): Promise<(Standing & { told: unknown }) | undefined> {
  const reply = await get({ url: `${baseUrl()}api/callSupport/status`, onlyReads: true });
  if (!reply.success) return undefined;
  const data = isRecord(reply.body.data) ? reply.body.data : {};
  // Some services leave out a 0, or write an empty record in its place. A refusal has to name it.
  const given = data.status ?? (isAccepted(reply) ? NOT_ELIGIBLE : undefined);
  const status = isRecord(given) ? NOT_ELIGIBLE : fitted(0, given, 'status');
  if (!isTold(status)) return undefined;
  return { status, details: fitted(DETAILS, data.data) ?? {}, told: reply.body.status };
}

interface CallRequest {
  callingNumber: string;
  description: string;
  userId: string;
}

/** A refusal is the server's own word; a failure is that nobody has answered. */
type RequestOutcome = { accepted: SupportDetails } | { refusal: string } | 'failed';

export async function postCallSupportRequest(data: CallRequest): Promise<RequestOutcome> {
  const reply = await post({ url: `${baseUrl()}api/callSupport/request/create`, data });
  if (!reply.success) return 'failed';
  const told = isRecord(reply.body.data) ? reply.body.data : {};
  const isRefused = !isAccepted(reply) || told.status === 'failure';
  if (isRefused) return { refusal: fitted('', told.error, 'error') || failureOf(reply) };
  return { accepted: fitted(DETAILS, told.data) ?? {} };
}

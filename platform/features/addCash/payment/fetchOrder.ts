import { foregroundTimeout } from '@/device/awakeTime';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { getApiCallTimeout } from '@/platform/core/http/apiCallTimeout';
import { verdictOn } from '@/platform/core/http/verdictOn';
import { platformState } from '@/platform/core/store/platformState';
import { wait } from '@/platform/core/utils/wait';
import { getOrderDetailsById, type ServiceReply } from '../calls';
import type { OrderDetails } from '../records';
import { isPaid, orderDetailsIn } from './receipt';

/** The pauses before the retries. If the service responds, there are no more than these. */
const RETRY_DELAYS_MS = [1_000, 2_000, 3_000];
/** While the service does not respond, retries continue at this interval until the timeout. */
const LATER_RETRY_DELAY_MS = 3_000;
/** Before each further poll, the pause is a tenth longer: if many payments are late, the service is overloaded. */
const FIRST_POLL_PAUSE_MS = 4_000;
const MAX_POLL_PAUSE_MS = 15_000;
const NOT_FOUND = 404;

interface FetchedOrder {
  order?: OrderDetails;
  /** The service responded that there is no such order. */
  isMissing?: boolean;
}

interface Options {
  /**
   * By default as long as a single request may take. Time in the background does not count, as the player may be paying
   * in another app.
   */
  timeoutMs?: number;
  /** Whether the balance already contains the money. Then there are no more retries for a missing order. */
  isCredited?: () => Promise<boolean>;
  /** How often to retry if the service responds. */
  maxRetries?: number;
}

export const anyOrder = (_order: OrderDetails) => true;

/**
 * Requests an order until `isExpected` accepts it. Gives up after a few retries, or after the timeout if the service
 * does not respond, and returns the last order received.
 */
export async function fetchOrder(
  orderId: string,
  isExpected: (order: OrderDetails) => boolean,
  { timeoutMs = getApiCallTimeout(), isCredited, maxRetries }: Options = {},
): Promise<FetchedOrder> {
  let cancelTimeout = () => {};
  const timeout = new Promise<'timeout'>((resolve) => {
    cancelTimeout = foregroundTimeout(() => resolve('timeout'), timeoutMs);
  });
  return requestUntil(timeout, orderId, isExpected, isCredited, maxRetries).finally(cancelTimeout);
}

/** Every refusal counts, unless the service is busy. Matters only for the classic wallet (`isMissingClassicOrder`). */
function hasNoSuchOrder(reply: ApiResult<ServiceReply<OrderDetails>>): boolean {
  const { verdict } = verdictOn(reply);
  const hasNoRecord = verdict === 'accepted' && reply.success && !reply.body.data?.data;
  return reply.status === NOT_FOUND || verdict === 'refused' || hasNoRecord;
}

async function requestUntil(
  timeout: Promise<'timeout'>,
  orderId: string,
  isExpected: (order: OrderDetails) => boolean,
  isCredited?: () => Promise<boolean>,
  maxRetries = RETRY_DELAYS_MS.length,
): Promise<FetchedOrder> {
  let order: OrderDetails | undefined;
  for (let retries = 0; ; retries++) {
    const { isUserLoggedIn } = platformState().authStore;
    if (!isUserLoggedIn) return {};
    const reply = await Promise.race([getOrderDetailsById(orderId), timeout]);
    if (reply === 'timeout') return { order };
    const received = reply.success ? orderDetailsIn(reply.body.data?.data) : undefined;
    // Some services refuse with an empty record.
    if (received && Object.keys(received).length > 0) order = received;
    if (order && isExpected(order)) return { order };
    const hasResponded = reply.status !== undefined;
    const isMissing = !order && hasNoSuchOrder(reply);
    if (hasResponded && retries >= maxRetries) return { order, isMissing };
    const pause = wait(RETRY_DELAYS_MS[retries] ?? LATER_RETRY_DELAY_MS).then(() => false);
    // At the first attempt, the service may not have recorded the order yet, so don't look at the balance.
    const credited = isMissing && retries > 0 ? isCredited?.() : undefined;
    if (credited && (await Promise.race([credited, pause]))) return { isMissing };
    await pause;
  }
}

/** Polls a pending payment until it is paid, or until `isAwaited` returns false. */
export async function pollUntilPaid(orderId: string, isAwaited: () => boolean): Promise<OrderDetails | undefined> {
  for (let pauseMs = FIRST_POLL_PAUSE_MS; isAwaited(); pauseMs = Math.min(pauseMs * 1.1, MAX_POLL_PAUSE_MS)) {
    await wait(pauseMs);
    if (!isAwaited()) return undefined;
    const { order } = await fetchOrder(orderId, anyOrder, { maxRetries: 0 });
    if (order && isPaid(order) && isAwaited()) return order;
  }
  return undefined;
}

import { foregroundTimeout } from '@/device/awakeTime';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { verdictOn } from '@/platform/core/http/verdictOn';
import { platformState } from '@/platform/core/store/platformState';
import { wait } from '@/platform/core/utils/wait';
import { getOrderDetailsById, type ServiceReply } from '../calls';
import type { OrderDetails } from '../records';
import { isPaid, orderDetailsIn } from './receipt';

/** The pauses between requests for an order that is not ready yet. */
const RETRIES_MS = [1_000, 2_000, 3_000];
const LAST_RETRY_MS = 3_000;
const POLL_PAUSE_MS = 4_000;
/** How long the player has to watch a spinner if the order service does not respond. */
const TIMEOUT_MS = 10_000;
const NOT_FOUND = 404;

interface Found {
  order?: OrderDetails;
  /** The service responded that there is no such order. */
  isUnknown?: boolean;
}

/**
 * Requests the order until `isWanted` accepts it. Gives up after a few retries, or after `timeoutMs` if the service
 * does not respond, and returns the last order received. Time in the background does not count, as the player may be
 * paying in another app. `isCredited`: whether the money has arrived, which ends the search if there is no such order.
 */
export async function findOrder(
  orderId: string,
  isWanted: (order: OrderDetails) => boolean,
  timeoutMs = TIMEOUT_MS,
  isCredited?: () => Promise<boolean>,
): Promise<Found> {
  let stop = () => {};
  const timeout = new Promise<'late'>((resolve) => {
    stop = foregroundTimeout(() => resolve('late'), timeoutMs);
  });
  return requestUntil(timeout, orderId, isWanted, isCredited).finally(stop);
}

export const fetchOrder = async (...args: Parameters<typeof findOrder>) => (await findOrder(...args)).order;

/** Any refusal means yes, except from a busy service. Only classic payments end by this (`isMissingClassicOrder`). */
function hasNoSuchOrder(reply: ApiResult<ServiceReply<OrderDetails>>): boolean {
  const { verdict } = verdictOn(reply);
  const isMissing = verdict === 'accepted' && reply.success && !reply.body.data?.data;
  return reply.status === NOT_FOUND || verdict === 'refused' || isMissing;
}

async function requestUntil(
  timeout: Promise<'late'>,
  orderId: string,
  isWanted: (order: OrderDetails) => boolean,
  isCredited?: () => Promise<boolean>,
): Promise<Found> {
  let order: OrderDetails | undefined;
  for (let retries = 0; ; retries++) {
    const { isUserLoggedIn } = platformState().authStore;
    if (!isUserLoggedIn) return {};
    const reply = await Promise.race([getOrderDetailsById(orderId), timeout]);
    if (reply === 'late') return { order };
    const received = reply.success ? orderDetailsIn(reply.body.data?.data) : undefined;
    // Some services refuse with an empty record.
    if (received && Object.keys(received).length > 0) order = received;
    if (order && isWanted(order)) return { order };
    // The number of retries is limited only if the server responds.
    const hasResponded = reply.status !== undefined;
    const isUnknown = !order && hasNoSuchOrder(reply);
    if (hasResponded && retries >= RETRIES_MS.length) return { order, isUnknown };
    const pause = wait(RETRIES_MS[retries] ?? LAST_RETRY_MS).then(() => false);
    // On the first attempt the record may just be late.
    const credited = isUnknown && retries > 0 ? isCredited?.() : undefined;
    if (credited && (await Promise.race([credited, pause]))) return { isUnknown };
    await pause;
  }
}

/** Polls a pending payment until it is paid, or until `isAwaited` returns false. */
export async function pollUntilPaid(orderId: string, isAwaited: () => boolean): Promise<OrderDetails | undefined> {
  while (isAwaited()) {
    await wait(POLL_PAUSE_MS);
    const order = isAwaited() ? await fetchOrder(orderId, isPaid) : undefined;
    if (order && isPaid(order) && isAwaited()) return order;
  }
  return undefined;
}

import { frontTimeout } from '@/device/awakeTime';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { verdictOn } from '@/platform/core/http/verdictOn';
import { platformState } from '@/platform/core/store/platformState';
import { wait } from '@/platform/core/utils/wait';
import { getOrderDetailsById, type ServiceReply } from '../calls';
import type { OrderDetails } from '../records';
import { isPaid, orderDetailsIn } from './receipt';

/** Between the questions for an order that is not there yet. */
const RETRIES_MS = [1_000, 2_000, 3_000];
const LAST_RETRY_MS = 3_000;
const LOOK_AGAIN_MS = 4_000;
/** Nobody looks at a spinner for longer than this when the order service is silent. */
const PATIENCE_MS = 10_000;
const NOT_FOUND = 404;

interface Found {
  order?: OrderDetails;
  /** The service was reached, and has no such order. */
  isUnknown?: boolean;
}

/**
 * Asks again until the order is as wanted; the last one known when it is not in time. That counts only in front: who
 * pays in another app has this one in the background. `isCredited`: whether the money has come, which ends the questions
 * where there is no such order.
 */
export async function findOrder(
  orderId: string,
  isWanted: (order: OrderDetails) => boolean,
  patienceMs = PATIENCE_MS,
  isCredited?: () => Promise<boolean>,
): Promise<Found> {
  let stop = () => {};
  const patience = new Promise<'late'>((resolve) => {
    stop = frontTimeout(() => resolve('late'), patienceMs);
  });
  return askUntil(patience, orderId, isWanted, isCredited).finally(stop);
}

export const fetchOrder = async (...question: Parameters<typeof findOrder>) => (await findOrder(...question)).order;

/** Any refusal says so, but a busy service has not looked. Only a classic payment ends by it (`hasNoRecord`). */
function hasNoSuchOrder(reply: ApiResult<ServiceReply<OrderDetails>>): boolean {
  const { verdict } = verdictOn(reply);
  const isMissing = verdict === 'accepted' && reply.success && !reply.body.data?.data;
  return reply.status === NOT_FOUND || verdict === 'refused' || isMissing;
}

async function askUntil(
  patience: Promise<'late'>,
  orderId: string,
  isWanted: (order: OrderDetails) => boolean,
  isCredited?: () => Promise<boolean>,
): Promise<Found> {
  let order: OrderDetails | undefined;
  for (let retries = 0; ; retries++) {
    const { isUserLoggedIn } = platformState().authStore;
    if (!isUserLoggedIn) return {};
    const reply = await Promise.race([getOrderDetailsById(orderId), patience]);
    if (reply === 'late') return { order };
    const told = reply.success ? orderDetailsIn(reply.body.data?.data) : undefined;
    // Some services refuse with an empty record.
    if (told && Object.keys(told).length > 0) order = told;
    if (order && isWanted(order)) return { order };
    // Only a server that is silent is asked for longer.
    const isAnswered = reply.status !== undefined;
    const isUnknown = !order && hasNoSuchOrder(reply);
    if (isAnswered && retries >= RETRIES_MS.length) return { order, isUnknown };
    const pause = wait(RETRIES_MS[retries] ?? LAST_RETRY_MS).then(() => false);
    // The first time its record may only be late.
    const credited = isUnknown && retries > 0 ? isCredited?.() : undefined;
    if (credited && (await Promise.race([credited, pause]))) return { isUnknown };
    await pause;
  }
}

/** Looks after a payment on its way, until it is paid or nobody waits for it any more. */
export async function untilPaid(orderId: string, isAwaited: () => boolean): Promise<OrderDetails | undefined> {
  while (isAwaited()) {
    await wait(LOOK_AGAIN_MS);
    const order = isAwaited() ? await fetchOrder(orderId, isPaid) : undefined;
    if (order && isPaid(order) && isAwaited()) return order;
  }
  return undefined;
}

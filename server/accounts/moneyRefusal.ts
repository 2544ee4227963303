import type { Places } from '../location/places';
import type { Account, MoneyFlow } from './accounts';

interface MoneyRefusal {
  reason: 'internal' | 'blocked' | 'place';
  message: string;
}

const ACTION_TEXTS: Record<MoneyFlow, string> = { join: 'join paid games', deposit: 'add cash', withdraw: 'withdraw' };
/** The names of the flows in the location rules (`locationBlock.ts`), where "casual" means games such as this one. */
const LOCATION_FLOWS = { join: 'casual', deposit: 'deposit', withdraw: 'withdraw' } as const;

const PLACE_TEXTS: Record<MoneyFlow, string> = {
  join: 'The law does not let you join paid games where you are.',
  deposit: 'The law does not let you add cash where you are.',
  withdraw: 'We don’t pay out where you are, or where your verified address is.',
};

const UNBLOCK_HINTS: Record<Account['unblockedBy'], string> = {
  support: 'Please write to our support.',
  kyc: 'Please complete your KYC first.',
  // The player has to prove a payment, for which support calls them.
  paymentProof: 'Our support team will call you shortly.',
};

/** Returns what would unblock this flow, or undefined if it isn't blocked. */
function unblockerOf({ blockedFlows, unblockedBy, isMinor }: Account, flow: MoneyFlow) {
  if (blockedFlows.includes(flow)) return unblockedBy;
  // A document that shows an adult lifts this block. Minors can still withdraw what they have.
  return isMinor && flow !== 'withdraw' ? 'kyc' : undefined;
}

/** Tells a user what they may not do, and how to change that. Staff accounts are referred to support. */
export const blockMessage = (account: Account, flow: MoneyFlow, action = ACTION_TEXTS[flow]) =>
  `Your account cannot ${action}. ${UNBLOCK_HINTS[unblockerOf(account, flow) ?? 'support']}`;

/** Returns why a user may not join paid games, deposit or withdraw. Every request to do so checks this. */
export function moneyRefusal(places: Places, account: Account, flow: MoneyFlow): MoneyRefusal | undefined {
  if (account.isInternal) return { reason: 'internal', message: 'Staff accounts cannot play for money.' };
  if (unblockerOf(account, flow)) return { reason: 'blocked', message: blockMessage(account, flow) };
  if (!places.allows(account.userId, LOCATION_FLOWS[flow])) {
    return { reason: 'place', message: PLACE_TEXTS[flow] };
  }
  return undefined;
}

/** Returns whether a flow is blocked, and which popup the app shows to get it unblocked. */
export function blockFlags(account: Account, flow: MoneyFlow) {
  const unblocker = unblockerOf(account, flow);
  return {
    isBlocked: unblocker !== undefined,
    showKyc: unblocker === 'kyc',
    showPaymentProof: unblocker === 'paymentProof',
  };
}

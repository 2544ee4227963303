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

export const blockMessage = ({ unblockedBy }: Account, action: string) =>
  `Your account cannot ${action}. ${UNBLOCK_HINTS[unblockedBy]}`;

/** Returns why a user may not join paid games, deposit or withdraw. Every request to do so checks this. */
export function moneyRefusal(places: Places, account: Account, flow: MoneyFlow): MoneyRefusal | undefined {
  if (account.isInternal) return { reason: 'internal', message: 'Staff accounts cannot play for money.' };
  if (account.blockedFlows.includes(flow)) {
    return { reason: 'blocked', message: blockMessage(account, ACTION_TEXTS[flow]) };
  }
  if (!places.allows(account.userId, LOCATION_FLOWS[flow])) {
    return { reason: 'place', message: PLACE_TEXTS[flow] };
  }
  return undefined;
}

/** Returns whether a flow is blocked, and which popup the app shows to get it unblocked. */
export function blockFlags({ blockedFlows, unblockedBy }: Account, flow: MoneyFlow) {
  const isBlocked = blockedFlows.includes(flow);
  return {
    isBlocked,
    showKyc: isBlocked && unblockedBy === 'kyc',
    showPaymentProof: isBlocked && unblockedBy === 'paymentProof',
  };
}

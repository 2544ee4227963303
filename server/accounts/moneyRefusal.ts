import type { Places } from '../location/places';
import type { Account, MoneyFlow } from './accounts';

interface MoneyRefusal {
  reason: 'internal' | 'blocked' | 'place';
  message: string;
}

const DOING: Record<MoneyFlow, string> = { join: 'join paid games', deposit: 'add cash', withdraw: 'withdraw' };
const PLACE_FLOWS = { join: 'casual', deposit: 'deposit', withdraw: 'withdraw' } as const;

const WAY_OUT: Record<Account['unblockedBy'], string> = {
  support: 'Please write to our support.',
  kyc: 'Please complete your KYC first.',
  paymentProof: 'Our support team will call you shortly.',
};

export const blockMessage = ({ unblockedBy }: Account, doing: string) =>
  `Your account cannot ${doing}. ${WAY_OUT[unblockedBy]}`;

/** Why a user may not join a paid game, pay in or take out: every such call asks here first. */
export function moneyRefusal(places: Places, account: Account, flow: MoneyFlow): MoneyRefusal | undefined {
  if (account.isInternal) return { reason: 'internal', message: 'Staff accounts cannot play for money.' };
  if (account.blockedFlows.includes(flow)) {
    return { reason: 'blocked', message: blockMessage(account, DOING[flow]) };
  }
  if (!places.allows(account.userId, PLACE_FLOWS[flow])) {
    return { reason: 'place', message: `The law does not let you ${DOING[flow]} where you are.` };
  }
  return undefined;
}

/** What the app is told of a block: that it stands, and which popup leads out of it. */
export function blockFlags({ blockedFlows, unblockedBy }: Account, flow: MoneyFlow) {
  const isBlocked = blockedFlows.includes(flow);
  return {
    isBlocked,
    showKyc: isBlocked && unblockedBy === 'kyc',
    showPaymentProof: isBlocked && unblockedBy === 'paymentProof',
  };
}

import { KYC } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import type { World } from '../world';
import { EVER_WITHOUT_KYC, isDeposit, LEAST_DEPOSIT, MOST_DEPOSIT, ONCE_WITHOUT_KYC } from './depositLimits';

/** The limits of a user who has not done KYC; `max` is what may still be added. In paise. */
export function kycLimits(world: World, userId: number) {
  const kycRequired = world.accounts.find(userId)?.kycStatusCode !== KYC.verified;
  const used = world.orders.paidBy(userId).total + world.orders.pendingOf(userId);
  const max = Math.max(0, EVER_WITHOUT_KYC - used);
  return { kycRequired, perTxnLimit: ONCE_WITHOUT_KYC, total: EVER_WITHOUT_KYC, max };
}

/** Why this user cannot pay in this much; the app has asked the same questions, but is not trusted with them. */
export function depositRefusal(world: World, userId: number, gross: number): string | undefined {
  const account = world.accounts.find(userId);
  if (!account) return 'Please sign in again.';
  if (!Number.isSafeInteger(gross) || !isDeposit(gross)) {
    return `You can add ₹${LEAST_DEPOSIT / 100} to ₹${MOST_DEPOSIT / 100} at once.`;
  }
  if (world.taxes.isBlocked(userId)) return 'Add cash is paused while the tax of the year is deducted.';
  const { kycRequired, perTxnLimit, max } = kycLimits(world, userId);
  if (kycRequired && (gross >= max || gross >= perTxnLimit)) return 'Please complete your KYC to add this much.';
  return moneyRefusal(world.places, account, 'deposit')?.message;
}

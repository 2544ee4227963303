import { KYC } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import type { World } from '../world';
import {
  isDepositAmount,
  MAX_DEPOSIT,
  MAX_DEPOSIT_WITHOUT_KYC,
  MAX_TOTAL_WITHOUT_KYC,
  MIN_DEPOSIT,
} from './depositLimits';

/** Returns the limits that apply until the user has completed KYC, in paise. `max` is what is left of `total`. */
export function kycLimits(world: World, userId: number) {
  const kycRequired = world.accounts.find(userId)?.kycStatusCode !== KYC.verified;
  const used = world.orders.paidBy(userId).total + world.orders.pendingTotalOf(userId);
  const max = Math.max(0, MAX_TOTAL_WITHOUT_KYC - used);
  return { kycRequired, perTxnLimit: MAX_DEPOSIT_WITHOUT_KYC, total: MAX_TOTAL_WITHOUT_KYC, max };
}

/**
 * Returns why this user cannot deposit this amount (in paise, with GST). The app checks it too, but can't be trusted.
 */
export function depositRefusal(world: World, userId: number, gross: number): string | undefined {
  const account = world.accounts.find(userId);
  if (!account) return 'Please sign in again.';
  if (!Number.isSafeInteger(gross) || !isDepositAmount(gross)) {
    return `You can add ₹${MIN_DEPOSIT / 100} to ₹${MAX_DEPOSIT / 100} at once.`;
  }
  if (world.taxes.isBlocked(userId)) return 'Add cash is paused while the tax of the year is deducted.';
  const { kycRequired, perTxnLimit, max } = kycLimits(world, userId);
  // Like the app, this refuses amounts that just reach a limit.
  if (kycRequired && (gross >= max || gross >= perTxnLimit)) return 'Please complete your KYC to add this much.';
  return moneyRefusal(world.places, account, 'deposit')?.message;
}

import { type Account, KYC } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import { BANK, UPI } from './paymentModes';
import { LIMITS } from './withdrawalLimits';
import type { Withdrawal } from './withdrawals';

const lastWithdrawalFields = ({ destination }: Withdrawal) =>
  destination.mode === 'BANK'
    ? { paymentMode: BANK, accountNumber: destination.accountNumber }
    : { paymentMode: UPI, upiHandle: destination.upiHandle };

/** The app preselects the first account, so verified ones come first, and newer ones before older ones. */
const sortAccounts = <T extends { status: number }>(accounts: T[]): T[] =>
  accounts.toReversed().sort((a, b) => Number(b.status === KYC.verified) - Number(a.status === KYC.verified));

/** Lists and adds the bank accounts and UPI IDs to which a player can withdraw, and reports the withdrawal limits. */
export const payoutAccountRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { withdrawals, payouts } = world;

  world.control.on('givePayoutAccounts', ({ userId }) => {
    payouts.addVerifiedBank(userId);
    payouts.addUpi(userId, 'asha@ybl', 'Asha Rao');
  });
  app.get('/api/user/withdrawal/accounts', signedIn, (request, response) => {
    const { userId } = response.locals;
    const { isBlocked, showKyc, showPaymentProof } = blockFlags(world.accounts.find(userId) as Account, 'withdraw');
    const origin = originOf(request);
    const withLogoUrl = <T extends { bankImgUrl: string }>(account: T): T => ({
      ...account,
      bankImgUrl: account.bankImgUrl && origin + account.bankImgUrl,
    });
    const [last] = withdrawals.of(userId);
    succeed(response, {
      isValidRequest: true,
      isWithdrawAllowed: withdrawals.isAllowedToday(userId),
      isWithdrawalBlocked: isBlocked,
      showWithdrawalKyc: showKyc,
      showPaymentProof,
      isKycRequired: showKyc || withdrawals.kycRefusal(userId) !== undefined,
      // The app shows a quote before it requests the withdrawal. The old flow had none.
      isOldFlow: false,
      minimumWithdrawalLimit: rupees(LIMITS.min),
      maximumWithdrawalLimit: rupees(LIMITS.max),
      maxWithdrawWithoutTds: rupees(withdrawals.taxFreeOf(userId)),
      lfWithdrawalBalance: rupees(withdrawals.lifetimeTotalOf(userId)),
      enableBank: true,
      enableUPI: true,
      bankAccounts: sortAccounts(payouts.banksOf(userId)).map(withLogoUrl),
      upiIds: sortAccounts(payouts.upisOf(userId)).map(withLogoUrl),
      lastWithdrawalDetails: last && lastWithdrawalFields(last),
    });
  });

  // The app expects these two responses without the usual envelope: `status` is the account's KYC status.
  app.post('/api/wallet/verify/bank', readJson, signedIn, (request, response) => {
    const { name, accountNumber, ifsc } = request.body ?? {};
    const account = { name: String(name ?? ''), accountNumber: String(accountNumber), ifsc: String(ifsc) };
    const added = payouts.addBank(response.locals.userId, account);
    if ('refused' in added) response.json({ status: KYC.rejected, displayMessage: added.refused });
    else response.json({ status: added.status, displayMessage: added.message });
  });

  app.post('/api/upi/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const { firstName, displayName } = world.accounts.find(userId) as Account;
    const added = payouts.addUpi(userId, String(request.body?.upiHandle), firstName || displayName);
    if ('refused' in added) response.json({ upiValid: false, errorMsg: added.refused });
    else response.json({ upiValid: true, status: added.status, displayMessage: added.message });
  });
};

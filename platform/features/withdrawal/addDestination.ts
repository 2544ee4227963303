/*
 * Decides what happens when the player asks to add a bank account or a UPI ID for withdrawals.
 * Missing KYC is checked first, then the number of accounts already listed. The first obstacle
 * ends the attempt with a popup or a toast; otherwise the verification screen for the method
 * opens. `isListFull` applies the same limit for callers that only need to know whether there is
 * room.
 */
import { navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { addingPressed, addingStarted, addingStopped } from './events';
import { type Situation, showKycPopup } from './popups';
import type { WithdrawalAccounts, WithdrawlMethod } from './withdrawalRecords';

const MOST_ACCOUNTS = { bank: 10, upi: 5 };

/** No more can be added, also where a lower limit has come since. */
export const isListFull = (method: WithdrawlMethod, { bankAccounts, upiIds }: WithdrawalAccounts): boolean =>
  (method === 'bank' ? bankAccounts : upiIds).length >= mostAccounts(method);

/**
 * With `||`, a configured limit of 0 also falls back to the built-in one. Without a config, a
 * player with 5 UPI IDs can't add a sixth, as 5 >= 5.
 */
const mostAccounts = (method: WithdrawlMethod) =>
  getConfig('withdraw_config')?.maxAccounts?.[method] || MOST_ACCOUNTS[method];

/** Opens the form for a new account, unless something stands in the way, and then says what. */
export function addDestination(
  method: WithdrawlMethod,
  accounts: WithdrawalAccounts,
  { amount, blocks }: Situation = {},
) {
  const isKycMandatory = accounts.isKycRequired;
  addingPressed(method, isKycMandatory);
  // The store is read at the moment of the press, so KYC completed after `accounts` was loaded
  // already counts here.
  if (isKycMandatory && !platformState().profileStore.isKycVerified) {
    addingStopped();
    const key = method === 'bank' ? 'verifyPanDescForBank' : 'verifyPanDescForUpi';
    showKycPopup({ text: languagesJson.getValue('withdrawCashNew', key), addMethod: method, accounts, amount, blocks });
    return;
  }
  // Counts every listed bank account, whatever its status, and also when the player is adding a
  // UPI ID.
  const totalVerifiedBankAccounts = accounts.bankAccounts.length;
  addingStarted(method, isKycMandatory, totalVerifiedBankAccounts);
  if (isListFull(method, accounts)) {
    const most = mostAccounts(method);
    const support = TorvexPlatform.getSupportEmail() ?? '';
    // Despite its key, this text serves both methods. The limit is passed twice, before the
    // support address, so the order of the values must match the text.
    const text = languagesJson.getValue('withdrawCashNew', 'maxBankAccountError');
    showToastMessage(stringFormatting(text, [most, most, support]));
    return;
  }
  const params = { isKycMandatory, routeName: 'WITHDRAW_CASH' };
  if (method === 'bank') navigate('BankVerification', { ...params, totalVerifiedBankAccounts });
  else navigate('UpiVerification', params);
}

import { navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { addAccountAllowed, addAccountPressed, addAccountRefused } from './events';
import { showKycPopup, type WithdrawalContext } from './popups';
import type { WithdrawalAccounts, WithdrawlMethod } from './withdrawalRecords';

const MAX_ACCOUNTS = { bank: 10, upi: 5 };

/** Whether no more accounts can be added. The list can be longer than the limit, if the limit was lowered later. */
export const isListFull = (method: WithdrawlMethod, { bankAccounts, upiIds }: WithdrawalAccounts): boolean =>
  (method === 'bank' ? bankAccounts : upiIds).length >= maxAccountsOf(method);

const maxAccountsOf = (method: WithdrawlMethod) =>
  getConfig('withdraw_config')?.maxAccounts?.[method] || MAX_ACCOUNTS[method];

/** Opens the form for a new bank account or UPI ID, or explains why none can be added. */
export function openAccountForm(
  method: WithdrawlMethod,
  accounts: WithdrawalAccounts,
  { amount, blocks }: WithdrawalContext = {},
) {
  const isKycMandatory = accounts.isKycRequired;
  addAccountPressed(method, isKycMandatory);
  if (isKycMandatory && !platformState().profileStore.isKycVerified) {
    addAccountRefused();
    const key = method === 'bank' ? 'verifyPanDescForBank' : 'verifyPanDescForUpi';
    showKycPopup({ text: languagesJson.getValue('withdrawCashNew', key), addMethod: method, accounts, amount, blocks });
    return;
  }
  // Despite its name in analytics, this is the number of all bank accounts, verified or not.
  const totalVerifiedBankAccounts = accounts.bankAccounts.length;
  addAccountAllowed(method, isKycMandatory, totalVerifiedBankAccounts);
  if (isListFull(method, accounts)) {
    const max = maxAccountsOf(method);
    const support = TorvexPlatform.getSupportEmail() ?? '';
    const text = languagesJson.getValue('withdrawCashNew', 'maxBankAccountError');
    showToastMessage(stringFormatting(text, [max, max, support]));
    return;
  }
  const params = { isKycMandatory, routeName: 'WITHDRAW_CASH' };
  if (method === 'bank') navigate('BankVerification', { ...params, totalVerifiedBankAccounts });
  else navigate('UpiVerification', params);
}

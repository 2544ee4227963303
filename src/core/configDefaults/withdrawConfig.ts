/*
 * Supplies the defaults for withdrawals as plain data: the payment methods, the limits, a warning,
 * the help lists and the remarks on the state of a request. The only import is a type, so loading
 * this runs no other module. Nothing is calculated, which means that numbers repeated in the texts
 * don't follow the settings.
 */
import type { WithdrawConfig } from '@/platform';

/**
 * Change `maxAccounts` together with the help list, which spells out the same limits: 10 bank
 * accounts and 5 UPI IDs. The minimum amount isn't repeated in any text here. In `remarks`, the
 * hours in a key are not the waiting time that the text promises: `delay1hr` speaks of up to 3
 * working days, `delay24hr` of 2 days, and the plain `delay` of 1 hour. Pick a remark by its key,
 * not by matching the number to its text.
 */
export const withdrawConfig: WithdrawConfig = {
  paymentMethods: { paytm: false, bankAccount: true, upiHandle: true },
  /** The minimum amount, in rupees. */
  withdrawalLimit: 25,
  maxAccounts: { bank: 10, upi: 5 },
  /** Whether withdrawals to a UPI ID are marked as new. */
  upiNewTag: true,
  paytmWarning: {
    shouldShow: true,
    title: 'Add Another Bank',
    description: 'We will be disabling Paytm Payments Bank soon. Please consider adding another bank.',
    warningMessage: 'Withdrawal from your Paytm payments bank will stop soon.',
    addBankButton: 'Add Bank',
    withdrawButton: 'Withdraw',
  },
  withdrawlHowItWorks: [
    {
      title: 'How withdrawal works?',
      list: [
        'Complete your KYC before your first withdrawal.',
        'Money is sent to your bank account by IMPS or to your UPI ID.',
        'You can withdraw at any time once you have added an account.',
        'The name on the account should be the same as on your PAN card.',
        'Most withdrawals reach you in less than a minute.',
        'You can withdraw once a day.',
        'You can add at most 10 bank accounts.',
        'You can add at most 5 UPI IDs.',
      ],
    },
    {
      title: 'Why withdrawals get delayed?',
      list: [
        'Your bank may be under maintenance or slow to confirm.',
        'Banks take longer on days with many transactions.',
        'Some requests need a check by our team to keep your money safe.',
      ],
    },
    {
      title: 'Why withdrawal fails?',
      list: [
        'The account number, IFSC code or UPI ID is not correct.',
        'The account is closed, blocked or cannot receive money by IMPS.',
        'Your bank did not accept the transfer. The money then returns to your wallet.',
      ],
    },
  ],
  /** Whether withdrawals open their details in all tabs of the older history, not only in their own. */
  enableWithdrawDetails: false,
  remarks: {
    delay: 'Your withdrawal will be processed in next 1 hour.',
    delay1hr:
      'Your withdrawal has been accepted but due to high transaction volume, it may take up to 3 working days to process your request.',
    delay24hr:
      'Apologies, it is taking longer than usual to process your request. Your withdrawal is expected to get processed in next 2 days.',
    delay48hr:
      'Your request is still under process. We are continuously working to get this processed at the earliest. We will intimate you when it is over.',
    delay72hr:
      'We apologise for this unusual delay in processing your request. If not processed, your money will be refunded back to your wallet.',
    failed: 'Your withdrawal request could not be processed. Please try again after some time.',
    cancelled: 'Cancelled by User.',
    success:
      'In case amount does not reflect in your account, please use the UTR number mentioned above & contact Bank/Paytm customer care.',
    pendingBank:
      'Apologies, it is taking longer than usual to process your request. We will intimate you when it is done or you can check transaction history for update.',
    superfastMsg: 'That was super fast!',
  },
};

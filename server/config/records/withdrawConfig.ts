import { rupees } from '../../ledger/ledger';
import { SUPPORT_EMAIL } from '../../supportEmail';
import { MAX_ACCOUNTS } from '../../withdrawals/payoutAccounts';
import { LIMITS } from '../../withdrawals/withdrawalLimits';

/** The record "withdraw_config": texts of the withdrawal screens, and the limits that this server enforces. */
export const withdrawConfig = () => ({
  paymentMethods: { paytm: false, bankAccount: true, upiHandle: true },
  withdrawalLimit: rupees(LIMITS.min),
  maxAccounts: MAX_ACCOUNTS,
  upiNewTag: true,
  expandOfferCards: false,
  enableWithdrawDetails: true,
  tdsUnrefundableText: 'The financial year of this withdrawal is over: claim its TDS when you file your tax return.',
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
        'Only winnings can be withdrawn. Cash that you add is for playing.',
        'Add a bank account or UPI ID in your own name.',
        'You can withdraw once a day.',
        'Most withdrawals reach you in less than a minute.',
        `You can add at most ${MAX_ACCOUNTS.bank} bank accounts and ${MAX_ACCOUNTS.upi} UPI IDs.`,
      ],
    },
    {
      title: 'Why withdrawals get delayed?',
      list: ['Your bank may be under maintenance or slow to confirm.', 'Some requests need a check by our team.'],
    },
    {
      title: 'Why withdrawal fails?',
      list: [
        'The account is closed, blocked or cannot receive money at once.',
        'Your bank did not accept the transfer. The money then returns to your wallet.',
      ],
    },
  ],
  /** Shown with a withdrawal. If it is pending in the history, its age decides: `delay1hr` is for after an hour. */
  remarks: {
    delay: 'Your withdrawal will be processed in next 1 hour.',
    delay1hr:
      'Your withdrawal has been accepted but due to high transaction volume, it may take up to 3 working days to process your request.',
    delay24hr:
      'Apologies, it is taking longer than usual to process your request. Your withdrawal is expected to get processed in next 2 days.',
    delay48hr:
      'Your request is still under process. We are continuously working to get this processed at the earliest. We will intimate you when it is over.',
    delay72hr: `We apologise for this unusual delay in processing your request. If not processed, your money will be refunded back to your wallet. Please write to ${SUPPORT_EMAIL}, with the Transaction ID.`,
    failed:
      'Your bank did not accept the transfer. Please choose another account, or add this one again if its IFSC has changed.',
    cancelled: 'Cancelled by User.',
    success:
      'In case amount does not reflect in your account, please use the UTR number mentioned above & contact Bank/Paytm customer care.',
    pendingBank:
      'Apologies, it is taking longer than usual to process your request. We will intimate you when it is done or you can check transaction history for update.',
    superfastMsg: 'That was super fast!',
  },
});

import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformState } from '@/platform/core/store/platformState';
import { getBrandSupport } from '@/platform/core/utils/texts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { getKycMessage } from './withdrawalMethods';
import type { BlockFlags, WithdrawalAccounts, WithdrawlMethod } from './withdrawalRecords';

/** The dialogs that explain why the player cannot withdraw. */

const WITHDRAW_BLOCKED = 'withdrawBlocked';

/** The state of the withdraw screen, for analytics. */
export interface WithdrawalContext {
  amount?: string;
  /** The amount that the player typed, if the chosen option withdraws another one. */
  typedAmount?: string;
  accounts?: WithdrawalAccounts;
  blocks?: BlockFlags;
}

const trackingProps = ({ amount, typedAmount = amount, accounts, blocks }: WithdrawalContext, criteria: string) => ({
  popupRoute: 'WITHDRAW',
  criteria,
  intentWithdraw: typedAmount,
  lifetimetotalWithdraw: accounts?.lfWithdrawalBalance,
  isWithdrawBlocked: blocks?.isWithdrawBlocked,
  showWithdrawalKyc: blocks?.showWithdrawKyc,
  withdrawableBalance: platformState().profileStore.withdrawableBalance,
});

interface KycPopup extends WithdrawalContext {
  /** The status of the chosen account, a value of KYC_STATUS_CODE. */
  status?: number;
  /** The code with which the server has refused the withdrawal. */
  errorCode?: number;
  /** The explanation. By default, it depends on the status and the error code. */
  text?: string;
  /** The player wanted to add an account of this kind. */
  addMethod?: WithdrawlMethod;
}

export const showKycPopup = ({ status, errorCode, text, addMethod, ...context }: KycPopup) =>
  openPlatformDialog('POPUP_KYC', {
    kycModalType: WITHDRAW_BLOCKED,
    limitText:
      text || getKycMessage(status, errorCode) || languagesJson.getValue('withdrawCashNew', 'kycPromptDescription'),
    trackingProps: trackingProps(
      context,
      addMethod ? `WITHDRAWAL_ADD_${addMethod.toUpperCase()}` : 'WITHDRAWAL_ATTEMPTED',
    ),
  });

/** Explains an obstacle that `pressContinue.ts` has found. `status`: the status of the chosen account. */
export function showObstacle(
  obstacle: 'blockedUntilKyc' | 'blockedUntilProof' | 'blocked' | 'kyc',
  context: WithdrawalContext,
  status?: number,
) {
  const text = textsOf('withdrawCash');
  const { userId } = platformState().authStore;
  switch (obstacle) {
    case 'kyc':
      return showKycPopup({ ...context, status });
    case 'blockedUntilKyc': {
      // Analytics uses "FRAUD_ADD_CASH" for blocks on withdrawals and paid games too, not only on deposits.
      const message = languagesJson.getValue('kycPopup', 'kycInfoWithdrawBlocked');
      return openPlatformDialog('POPUP_KYC', {
        kycModalType: WITHDRAW_BLOCKED,
        limitText: getBrandSupport(message),
        trackingProps: { ...trackingProps(context, 'FRAUD_ADD_CASH'), message },
        data: { userId },
      });
    }
    case 'blockedUntilProof':
      return openPlatformDialog('POPUP_PAYMENT_PROOF', {
        paymentProofModalType: WITHDRAW_BLOCKED,
        data: { userId },
      });
    case 'blocked':
      // The player cannot lift this block in the app. The dialog adds the support address to the text.
      return openPlatformDialog('BLOCKED_INFO', { text: `${text('suspendedText')} ${text('reachAt')}` });
  }
}

import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { getBrandSupport } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getKycMessage } from './withdrawalMethods';
import type { BlockFlags, WithdrawalAccounts, WithdrawlMethod } from './withdrawalRecords';

/** What stands in the way of a withdrawal, said in the platform's dialogs. */

const open = (dialog: Parameters<typeof updateDialogState>[0]) =>
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(dialog));

const WITHDRAW_BLOCKED = 'withdrawBlocked';

/** For the reports. */
interface Situation {
  amount?: string;
  accounts?: WithdrawalAccounts;
  blocks?: BlockFlags;
}

const trackingProps = ({ amount, accounts, blocks }: Situation, criteria: string) => ({
  popupRoute: 'WITHDRAW',
  criteria,
  intentWithdraw: amount,
  lifetimetotalWithdraw: accounts?.lfWithdrawalBalance,
  isWithdrawBlocked: blocks?.isWithdrawBlocked,
  showWithdrawalKyc: blocks?.showWithdrawKyc,
  withdrawableBalance: platformState().profileStore.withdrawableBalance,
});

interface KycReason extends Situation {
  /** Of the account that was chosen. */
  status?: number;
  errorCode?: number;
  /** In place of the app's own words. */
  text?: string;
  /** An account of this kind was to be added. */
  addMethod?: WithdrawlMethod;
}

export const showKycPopup = ({ status, errorCode, text, addMethod, ...situation }: KycReason) =>
  open({
    type: 'POPUP_KYC',
    data: {
      kycModalType: WITHDRAW_BLOCKED,
      limitText:
        text || getKycMessage(status, errorCode) || languagesJson.getValue('withdrawCashNew', 'kycPromptDescription'),
      trackingProps: trackingProps(
        situation,
        addMethod ? `WITHDRAWAL_ADD_${addMethod.toUpperCase()}` : 'WITHDRAWAL_ATTEMPTED',
      ),
    },
  });

/** The player is blocked until the KYC is done. */
function showBlockedUntilKyc(situation: Situation) {
  const message = languagesJson.getValue('kycPopup', 'kycInfoWithdrawBlocked');
  const { userId } = platformState().authStore;
  open({
    type: 'POPUP_KYC',
    data: {
      kycModalType: WITHDRAW_BLOCKED,
      limitText: getBrandSupport(message),
      trackingProps: { ...trackingProps(situation, 'FRAUD_ADD_CASH'), message },
      data: { userId },
    },
  });
}

const showBlockedUntilProof = () =>
  open({
    type: 'POPUP_PAYMENT_PROOF',
    data: { paymentProofModalType: WITHDRAW_BLOCKED, data: { userId: platformState().authStore.userId } },
  });

/** Blocked, and nothing in the app lifts it: the support's address follows the text. */
const showBlocked = () =>
  open({
    type: 'BLOCKED_INFO',
    data: {
      text: `${languagesJson.getValue('withdrawCash', 'suspendedText')} ${languagesJson.getValue('withdrawCash', 'reachAt')}`,
    },
  });

/** Says why the player cannot go on. `status`: of the chosen account. */
export function showObstacle(
  obstacle: 'blockedUntilKyc' | 'blockedUntilProof' | 'blocked' | 'kyc',
  situation: Situation,
  status?: number,
) {
  if (obstacle === 'blockedUntilKyc') showBlockedUntilKyc(situation);
  if (obstacle === 'blockedUntilProof') showBlockedUntilProof();
  if (obstacle === 'blocked') showBlocked();
  if (obstacle === 'kyc') showKycPopup({ ...situation, status });
}

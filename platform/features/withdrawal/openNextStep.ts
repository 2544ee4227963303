import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { isRoute, navigate } from '@/platform/core/navigation';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getWithdrawalOptionsData } from './calls';
import { beginWithdrawal, type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** Opens the confirmation, or first the options for avoiding TDS. */
export async function openNextStep(chosen: ChosenWithdrawal) {
  const withdrawal = beginWithdrawal(chosen);
  if (!withdrawal) return;
  if (!getWalletSwitchEnable()) return navigate('withdrawalconfirmation');
  const next = await getWithdrawalOptionsData(chosen.amount);
  // The player has left the withdraw screen meanwhile, or was taken away from it.
  if (withdrawalInProgress() !== withdrawal || !isRoute('WithdrawCash')) return;
  if (next.step === 'options') openPlatformDialog('WITHDRAWAL_OPTIONS', { options: next.options });
  else navigate(next.step === 'offers' ? 'WithdrawOffer' : 'withdrawalconfirmationgst');
}

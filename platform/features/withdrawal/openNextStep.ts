import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { isRoute, navigate } from '@/platform/core/navigation';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getWithdrawalOptionsData } from './calls';
import { beginWithdrawal, type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** Leads to the confirmation, by way of what can be done about the TDS. */
export async function openNextStep(chosen: ChosenWithdrawal) {
  const begun = beginWithdrawal(chosen);
  if (!begun) return;
  if (!getWalletSwitchEnable()) return navigate('withdrawalconfirmation');
  const next = await getWithdrawalOptionsData(chosen.amount);
  // The player has left the withdraw screen meanwhile, or has been called away from it.
  if (withdrawalInProgress() !== begun || !isRoute('WithdrawCash')) return;
  if (next.step === 'options') openPlatformDialog('WITHDRAWAL_OPTIONS', { options: next.options });
  else navigate(next.step === 'offers' ? 'WithdrawOffer' : 'withdrawalconfirmationgst');
}

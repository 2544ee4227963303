import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { isRoute, navigate } from '@/platform/core/navigation';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getWithdrawalOptionsData } from './calls';
import { beginWithdrawal, type ChosenWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** Opens the confirmation or, for the GST wallet, whatever the server has decided: it may offer ways to avoid TDS. */
export async function openNextStep(chosen: ChosenWithdrawal) {
  const withdrawal = beginWithdrawal(chosen);
  if (!withdrawal) return;
  if (!getWalletSwitchEnable()) return navigate('withdrawalconfirmation');
  const next = await getWithdrawalOptionsData(chosen.amount);
  // Meanwhile the player may have left the withdraw screen, or a match may have opened.
  if (withdrawalInProgress() !== withdrawal || !isRoute('WithdrawCash')) return;
  if (next.step === 'options') openPlatformDialog('WITHDRAWAL_OPTIONS', { options: next.options });
  else navigate(next.step === 'offers' ? 'WithdrawOffer' : 'withdrawalconfirmationgst');
}

import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { getWithdrawalOptionsData } from './calls';
import { type ChosenWithdrawal, setWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** Leads to the confirmation, by way of what can be done about the TDS. */
export async function openNextStep(chosen: ChosenWithdrawal) {
  const choosing = { state: 'choosing', chosen } as const;
  setWithdrawal(choosing);
  if (!getWalletSwitchEnable()) return navigate('withdrawalconfirmation');
  const next = await getWithdrawalOptionsData(chosen.amount);
  // The player has left the withdraw screen meanwhile.
  if (withdrawalInProgress() !== choosing) return;
  if (next.step === 'options') {
    const { options } = next;
    TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type: 'WITHDRAWAL_OPTIONS', data: { options } }));
  } else navigate(next.step === 'offers' ? 'WithdrawOffer' : 'withdrawalconfirmationgst');
}

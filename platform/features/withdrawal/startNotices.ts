import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { fetchTDSBlockStatus } from '@/platform/core/transactions/txnCalls';
import { taxBlockShown, taxUpdateShown } from './events';

/** What is said when the withdraw screen opens. */

/** Staff do not withdraw. */
export function stopInternalUser(goBack: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type: 'BLOCKED_INFO', data: { goBack } }));
  return true;
}

/** Nobody withdraws while the tax of the year is deducted. */
export async function stopWhileTaxIsDeducted(isOpen: () => boolean, goBack: () => void) {
  const { shouldShow, title, description, descriptionListReplaceText, imageUrl } =
    getConfig('wallet_tds_config')?.withdrawBlockModal ?? {};
  if (!shouldShow) return;
  const reply = await fetchTDSBlockStatus();
  if (!reply.success || !reply.body.data?.blocked || !isOpen()) return;
  const data = {
    title,
    descriptionList: description,
    descriptionListReplaceText,
    imageUrl,
    initCall: taxBlockShown,
    onClose: goBack,
  };
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type: 'TDS_BLOCK_MODAL', data }));
}

/** Each is told once on a phone, and never in place of something more important. */
export async function tellTaxNews(isOpen: () => boolean) {
  const { shouldShow, title, description } = getConfig('wallet_tds_config')?.withdrawTDSUpdateModal ?? {};
  if (shouldShow && (await AsyncStorageProvider.getLastTDSInfoModalTime()) === 0 && isOpen()) {
    const initCall = () => {
      void AsyncStorageProvider.setLastTDSInfoModalTime(Date.now());
      taxUpdateShown();
    };
    openNotice({ type: 'TDS_BLOCK_MODAL', data: { title, description, initCall } });
  }
  const mayShow = await AsyncStorageProvider.getShowTDSGTMModal();
  if (!isOpen()) return;
  if (mayShow && platformState().splashStore.showTDSUpdateModal) openNotice({ type: 'TDS_POLICY_INFO' });
  void AsyncStorageProvider.setShowTDSGTMModal(false);
}

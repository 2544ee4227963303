import { createElement } from 'react';
import { rupeeSymbol } from '@/platform/core/constants';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { InfoVideoBannerLarge } from '@/platform/ui/popups/InfoVideoBannerLarge';
import { taxUpdateShown } from './events';

/** What is said when the withdraw screen opens. */

/** Staff do not withdraw. */
export function stopInternalUser(goBack: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', { goBack });
  return true;
}

/** Both are told once on a phone, and never in place of something more important. `isWanted`: also while they wait. */

/** `taxFree`: how much can be withdrawn now without TDS. */
export async function tellTaxUpdate(isWanted: () => boolean, taxFree?: number) {
  const modal = getConfig('wallet_tds_config')?.withdrawTDSUpdateModal ?? {};
  const { shouldShow, title, description, showVideo = false, videoText = '' } = modal;
  if (!shouldShow || platformState().authStore.isInternalUser) return;
  if ((await AsyncStorageProvider.getLastTDSInfoModalTime()) !== 0 || !isWanted()) return;
  const free = taxFree && `No TDS on withdrawal up to ${rupeeSymbol}${taxFree}`;
  const data = {
    title,
    description: [description, free].filter(Boolean).join('\n\n'),
    child: createElement(InfoVideoBannerLarge, { text: videoText, showVideo }),
    initCall: () => {
      void AsyncStorageProvider.setLastTDSInfoModalTime(Date.now());
      taxUpdateShown();
    },
  };
  openNotice({ type: 'TDS_BLOCK_MODAL', data }, isWanted);
}

export async function tellTaxPolicy(isWanted: () => boolean) {
  const mayShow = await AsyncStorageProvider.getShowTDSGTMModal();
  if (!isWanted()) return;
  if (mayShow && platformState().splashStore.showTDSUpdateModal) openNotice({ type: 'TDS_POLICY_INFO' }, isWanted);
  void AsyncStorageProvider.setShowTDSGTMModal(false);
}

import { createElement } from 'react';
import { rupeeSymbol } from '@/platform/core/constants';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { InfoVideoBannerLarge } from '@/platform/ui/popups/InfoVideoBannerLarge';
import { taxUpdateShown } from './events';

/** Notices that open with the withdraw screen. */

/** Internal accounts cannot withdraw. Returns true if the user was sent back. */
export function blockInternalUser(goBack: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', { goBack });
  return true;
}

/**
 * Both notices are shown once per phone, and never instead of something more important. `isWanted`: whether the notice
 * is still relevant once it can open.
 */

/** `taxFree`: what can be withdrawn without TDS. */
export async function showTaxUpdate(isWanted: () => boolean, taxFree?: number) {
  const modal = getConfig('wallet_tds_config')?.withdrawTDSUpdateModal ?? {};
  const { shouldShow, title, description, showVideo = false, videoText = '' } = modal;
  if (!shouldShow || platformState().authStore.isInternalUser) return;
  if ((await AsyncStorageProvider.getLastTDSInfoModalTime()) !== 0 || !isWanted()) return;
  const taxFreeText = taxFree && `No TDS on withdrawal up to ${rupeeSymbol}${taxFree}`;
  const data = {
    title,
    description: [description, taxFreeText].filter(Boolean).join('\n\n'),
    child: createElement(InfoVideoBannerLarge, { text: videoText, showVideo }),
    initCall: () => {
      void AsyncStorageProvider.setLastTDSInfoModalTime(Date.now());
      taxUpdateShown();
    },
  };
  openNotice({ type: 'TDS_BLOCK_MODAL', data }, isWanted);
}

export async function showTaxPolicy(isWanted: () => boolean) {
  const mayShow = await AsyncStorageProvider.getShowTDSGTMModal();
  if (!isWanted()) return;
  if (mayShow && platformState().splashStore.showTDSUpdateModal) openNotice({ type: 'TDS_POLICY_INFO' }, isWanted);
  void AsyncStorageProvider.setShowTDSGTMModal(false);
}

import { createElement } from 'react';
import { rupeeSymbol } from '@/platform/core/constants';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { InfoVideoBannerLarge } from '@/platform/ui/popups/InfoVideoBannerLarge';
import { taxUpdateShown } from './events';

/**
 * Dialogs that open with the withdraw screen. The two about tax are shown at most once per device, and wait until
 * nothing else is open. `isWanted` then returns whether the screen is still open.
 */

/** Tells staff accounts that they cannot withdraw, and sends them back. Returns whether it has done so. */
export function blockInternalUser(goBack: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', { goBack });
  return true;
}

/** Explains the current rules for TDS. `taxFreeAmount`: how much the player can withdraw without it. */
export async function showTaxUpdate(isWanted: () => boolean, taxFreeAmount?: number) {
  const modal = getConfig('wallet_tds_config')?.withdrawTDSUpdateModal ?? {};
  const { shouldShow, title, description, showVideo = false, videoText = '' } = modal;
  if (!shouldShow || platformState().authStore.isInternalUser) return;
  const hasBeenShown = (await AsyncStorageProvider.getLastTDSInfoModalTime()) !== 0;
  if (hasBeenShown || !isWanted()) return;
  const taxFreeText = taxFreeAmount && `No TDS on withdrawal up to ${rupeeSymbol}${taxFreeAmount}`;
  const data = {
    title,
    description: [description, taxFreeText].filter(Boolean).join('\n\n'),
    child: createElement(InfoVideoBannerLarge, { text: videoText, showVideo }),
    withCloseButton: true,
    /** Called when the dialog opens. */
    initCall: () => {
      void AsyncStorageProvider.setLastTDSInfoModalTime(Date.now());
      taxUpdateShown();
    },
  };
  openNotice({ type: 'TDS_BLOCK_MODAL', data }, isWanted);
}

/** Shows the tax policy on the first visit to the withdraw screen, if the server has enabled that. */
export async function showTaxPolicy(isWanted: () => boolean) {
  const mayShow = await AsyncStorageProvider.getShowTDSGTMModal();
  if (!isWanted()) return;
  if (mayShow && platformState().splashStore.showTDSUpdateModal) openNotice({ type: 'TDS_POLICY_INFO' }, isWanted);
  void AsyncStorageProvider.setShowTDSGTMModal(false);
}

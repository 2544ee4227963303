import { createElement } from 'react';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import type { TdsBlockModal } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { InfoVideoBannerLarge } from '@/platform/ui/popups/InfoVideoBannerLarge';

/**
 * Opens the dialog that explains why no money can be moved while the year's tax is being deducted. `block` contains its
 * texts. `onShown` is called when it opens, and `leave` when it is closed or replaced by its video.
 */
export function openTaxBlock(block: Incomplete<TdsBlockModal>, onShown: () => void, leave?: () => void) {
  const { imageUrl, title, description, descriptionListReplaceText, showVideo = false, videoText: text = '' } = block;
  openPlatformDialog('TDS_BLOCK_MODAL', {
    imageUrl,
    title,
    descriptionList: description,
    descriptionListReplaceText,
    child: createElement(InfoVideoBannerLarge, { text, showVideo, videoPressCalls: leave }),
    initCall: onShown,
    onClose: leave,
  });
}

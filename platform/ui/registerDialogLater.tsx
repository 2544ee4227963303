import { type ComponentType, useEffect } from 'react';
import type { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import { type DialogProps, registerDialog } from '@/platform/core/dialogs/registerDialog';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { loadLater } from './loadLater';

/** A dialog that cannot be loaded says so and gives way. */
function NoDialog({ retry, onClose }: DialogProps & { retry?: () => void }) {
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (!hasFailed) return;
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
    onClose();
  }, [hasFailed, onClose]);
  return null;
}

/** Registers a dialog whose code comes when it is first opened. */
export function registerDialogLater<Data>(
  type: PlatformModalType,
  load: () => Promise<ComponentType<DialogProps<Data>>>,
) {
  registerDialog(type, loadLater(load as () => Promise<ComponentType<DialogProps>>, NoDialog));
}

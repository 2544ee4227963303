import { type ComponentType, useEffect } from 'react';
import type { DialogPlace, DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { loadLater } from '../loadLater';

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
export function registerDialogLater<Dialogs, Type extends keyof Dialogs & string>(
  place: DialogPlace<Dialogs>,
  type: Type,
  load: () => Promise<ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>>,
) {
  place.register(type, loadLater(load, NoDialog));
}

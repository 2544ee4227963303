import type { PlatformState } from '../registry/TorvexPlatform';
import { createDialogGroup } from './DialogGroup';
import { updateDialogState } from './dialogActions';

/** The platform's dialogs, listed in `PlatformModalType`. Use `openPlatformDialog` to open one. */
export const platformDialogs = createDialogGroup<PlatformDialogs, PlatformState, PlatformState['dialog']>({
  selectRecord: ({ dialog }) => dialog,
  dialogIn: (dialog) => (dialog.type === 'NONE' ? undefined : dialog),
  // Unlike `closeDialog`, this also clears the dialog's data.
  closeAction: updateDialogState({ type: 'NONE', data: {} }),
});

import type { PlatformState } from '../registry/TorvexPlatform';
import { dialogPlace } from './DialogPlace';
import { updateDialogState } from './dialogActions';

/** The platform's dialogs. Use `openPlatformDialog` to open one. */
export const platformDialogs = dialogPlace<PlatformDialogs, PlatformState, PlatformState['dialog']>({
  keptIn: ({ dialog }) => dialog,
  openIn: (dialog) => (dialog.type === 'NONE' ? undefined : dialog),
  closing: updateDialogState({ type: 'NONE', data: {} }),
});

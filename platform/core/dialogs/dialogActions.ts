import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '../store/actionWith';
import type { OpenDialog } from './DialogGroup';
import type { PlatformModalType } from './PlatformModalType';

/** A platform dialog with its data, whose type depends on the dialog. */
export type DialogState = {
  [Type in PlatformModalType]: undefined extends PlatformDialogs[Type]
    ? { type: Type; data?: PlatformDialogs[Type] }
    : { type: Type; data: PlatformDialogs[Type] };
}[PlatformModalType] &
  Pick<OpenDialog, 'askedOn'>;

/** Opens a platform dialog, replacing the one that is open. */
export const updateDialogState = actionWith('UPDATE_DIALOG_STATE', (dialogState: DialogState) => ({ dialogState }));

export const closeDialog = createAction('CLOSE_DIALOG');

import type { PlatformModalType } from './PlatformModalType';

export const ActionTypes = { UPDATE_DIALOG_STATE: 'UPDATE_DIALOG_STATE', CLOSE_DIALOG: 'CLOSE_DIALOG' } as const;

/** One of the platform's dialogs with its data. */
export type DialogState = {
  [Type in PlatformModalType]: undefined extends PlatformDialogs[Type]
    ? { type: Type; data?: PlatformDialogs[Type] }
    : { type: Type; data: PlatformDialogs[Type] };
}[PlatformModalType];

/** Opens the platform's dialog of that type in place of the one that is open. */
export const updateDialogState = (dialogState: DialogState) => ({
  type: ActionTypes.UPDATE_DIALOG_STATE,
  dialogState,
});

export const closeDialog = () => ({ type: ActionTypes.CLOSE_DIALOG });

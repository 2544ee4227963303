export const ActionTypes = { UPDATE_DIALOG_STATE: 'UPDATE_DIALOG_STATE', CLOSE_DIALOG: 'CLOSE_DIALOG' } as const;

export interface DialogState {
  /** A value of PlatformModalType. */
  type: string;
  data?: Record<string, unknown>;
}

/** Opens the platform's dialog of that type in place of the one that is open. */
export const updateDialogState = (dialogState: DialogState) => ({
  type: ActionTypes.UPDATE_DIALOG_STATE,
  dialogState,
});

export const closeDialog = () => ({ type: ActionTypes.CLOSE_DIALOG });

import type { ComponentType } from 'react';
import type { PlatformModalType } from './PlatformModalType';

export interface DialogProps<Data = Record<string, unknown>> {
  /** What the opener gave; an empty record when it gave nothing. */
  data: Data;
  onClose: () => void;
}

const dialogs = new Map<string, ComponentType<DialogProps>>();

/** Features bring their dialogs when they load. */
export function registerDialog<Data = Record<string, unknown>>(
  type: PlatformModalType,
  dialog: ComponentType<DialogProps<Data>>,
) {
  dialogs.set(type, dialog as ComponentType<DialogProps>);
}

export const dialogOf = (type: string) => dialogs.get(type);

import type { Action } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';

export interface DialogProps<Data = object> {
  /** What the dialog was opened with, or an empty object. */
  data: Data;
  onClose: () => void;
}

export interface OpenDialog {
  type: string;
  data?: unknown;
  /**
   * The dialog doesn't appear if the player leaves this screen while it loads (`registerLazyDialog.tsx`). If not set, it
   * appears anywhere.
   */
  askedOn?: string;
}

/** Where the store keeps which dialog is open. */
interface Slot<State, DialogRecord> {
  /** Selects the record of the open dialog. It is replaced by a new object whenever a dialog opens. */
  selectRecord: (state: State) => DialogRecord;
  /** Returns the dialog in that record, or undefined if none is open. */
  dialogIn: (record: DialogRecord) => OpenDialog | undefined;
  /** The action that closes the dialog. */
  closeAction: Action;
}

/** Dialogs of which one can be open at a time. Features register their components, a `DialogHost` shows them. */
export interface DialogGroup<Dialogs> extends Slot<unknown, unknown> {
  register: <Type extends keyof Dialogs & string>(
    type: Type,
    dialog: ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>,
  ) => void;
  componentOf: (type: string) => Dialog | undefined;
  /** Resolves when all these dialogs are registered. Their code may load later than the app. */
  registered: (...types: (keyof Dialogs & string)[]) => Promise<void>;
  /** Loads the code of dialogs that are about to open. If that fails, the dialog itself shows the error. */
  preload: (...types: (keyof Dialogs & string)[]) => Promise<unknown>;
}

type Dialog = ComponentType<DialogProps<unknown>> & { preload?: () => Promise<void> };

/** The arguments for opening a dialog: `data` is required only if the dialog needs it. */
export type DialogInput<Dialogs, Type extends keyof Dialogs> = undefined extends Dialogs[Type]
  ? [data?: Dialogs[Type]]
  : [data: Dialogs[Type]];

/** Creates a group of dialogs. `Dialogs` maps the name of each one to the data that it is opened with. */
export function createDialogGroup<Dialogs, State, DialogRecord>(slot: Slot<State, DialogRecord>): DialogGroup<Dialogs> {
  const dialogs = new Map<string, Dialog>();
  const checks = new Set<() => void>();
  return {
    ...(slot as Slot<unknown, unknown>),
    register(type, dialog) {
      dialogs.set(type, dialog as Dialog);
      for (const check of checks) check();
    },
    registered: (...types) =>
      new Promise((resolve) => {
        const check = () => {
          if (!types.every((type) => dialogs.has(type))) return;
          checks.delete(check);
          resolve();
        };
        checks.add(check);
        check();
      }),
    componentOf: (type) => dialogs.get(type),
    preload: (...types) => Promise.all(types.map((type) => dialogs.get(type)?.preload?.())),
  };
}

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
  /** The screen on which a tap or a link requested the dialog. Not set for dialogs that the app opens automatically. */
  askedOn?: string;
}

interface Slot<State, Kept> {
  /** Selects the store's record of the open dialog. Each opening replaces the record. */
  keptIn: (state: State) => Kept;
  /** Returns the dialog in that record, or undefined if none is open. */
  openIn: (kept: Kept) => OpenDialog | undefined;
  /** The action that clears the record. */
  closing: Action;
}

/** Shows one dialog at a time. The store holds which one is open; features register their dialogs as they load. */
export interface DialogPlace<Dialogs> extends Slot<unknown, unknown> {
  register: <Type extends keyof Dialogs & string>(
    type: Type,
    dialog: ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>,
  ) => void;
  dialogOf: (type: string) => Dialog | undefined;
  /** Resolves when all these dialogs are registered. Their code may load later than the app. */
  registered: (...types: (keyof Dialogs & string)[]) => Promise<void>;
  /** Loads the code of dialogs that are about to open. If that fails, the dialog itself shows the error. */
  preload: (...types: (keyof Dialogs & string)[]) => Promise<unknown>;
}

type Dialog = ComponentType<DialogProps<unknown>> & { preload?: () => Promise<void> };

/** Makes `data` required for the dialogs that need it. */
export type DialogInput<Dialogs, Type extends keyof Dialogs> = undefined extends Dialogs[Type]
  ? [data?: Dialogs[Type]]
  : [data: Dialogs[Type]];

/** `Dialogs` maps each dialog to the data that it is opened with. */
export function dialogPlace<Dialogs, State, Kept>(slot: Slot<State, Kept>): DialogPlace<Dialogs> {
  const dialogs = new Map<string, Dialog>();
  const waiting = new Set<() => void>();
  return {
    ...(slot as Slot<unknown, unknown>),
    register(type, dialog) {
      dialogs.set(type, dialog as Dialog);
      for (const check of waiting) check();
    },
    registered: (...types) =>
      new Promise((resolve) => {
        const check = () => {
          if (!types.every((type) => dialogs.has(type))) return;
          waiting.delete(check);
          resolve();
        };
        waiting.add(check);
        check();
      }),
    dialogOf: (type) => dialogs.get(type),
    preload: (...types) => Promise.all(types.map((type) => dialogs.get(type)?.preload?.())),
  };
}

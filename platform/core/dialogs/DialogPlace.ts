import type { Action } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';

export interface DialogProps<Data = object> {
  /** What the opener gave; an empty record when it gave nothing. */
  data: Data;
  onClose: () => void;
}

export interface OpenDialog {
  type: string;
  data?: unknown;
  /** The screen on which a press or a link has asked for it. None for what the app opens by itself. */
  askedOn?: string;
}

interface Slot<State, Kept> {
  /** What the store keeps about the open dialog. Each opening replaces it. */
  keptIn: (state: State) => Kept;
  /** The dialog it tells of; nothing while none is open. */
  openIn: (kept: Kept) => OpenDialog | undefined;
  /** Empties it. */
  closing: Action;
}

/** Where dialogs are shown, one at a time. The store says which is open; features bring the dialogs when they load. */
export interface DialogPlace<Dialogs> extends Slot<unknown, unknown> {
  register: <Type extends keyof Dialogs & string>(
    type: Type,
    dialog: ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>,
  ) => void;
  dialogOf: (type: string) => Dialog | undefined;
  /** Answers once all of them are: a place's dialogs can come with a late script. */
  registered: (...types: (keyof Dialogs & string)[]) => Promise<void>;
  /** Fetches the code of dialogs that are about to open. Where that fails, the dialog says so itself. */
  preload: (...types: (keyof Dialogs & string)[]) => Promise<unknown>;
}

type Dialog = ComponentType<DialogProps<unknown>> & { preload?: () => Promise<void> };

/** A dialog that needs data is not opened without. */
export type DialogInput<Dialogs, Type extends keyof Dialogs> = undefined extends Dialogs[Type]
  ? [data?: Dialogs[Type]]
  : [data: Dialogs[Type]];

/** `Dialogs` says what each dialog is opened with. */
export function dialogPlace<Dialogs, State, Kept>(slot: Slot<State, Kept>): DialogPlace<Dialogs> {
  const dialogs = new Map<string, Dialog>();
  const waiting = new Set<() => void>();
  return {
    ...(slot as Slot<unknown, unknown>),
    register(type, dialog) {
      dialogs.set(type, dialog as Dialog);
      for (const look of waiting) look();
    },
    registered: (...types) =>
      new Promise((resolve) => {
        const look = () => {
          if (!types.every((type) => dialogs.has(type))) return;
          waiting.delete(look);
          resolve();
        };
        waiting.add(look);
        look();
      }),
    dialogOf: (type) => dialogs.get(type),
    preload: (...types) => Promise.all(types.map((type) => dialogs.get(type)?.preload?.())),
  };
}

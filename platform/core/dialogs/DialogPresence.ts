import { createContext } from 'react';

/** How the dialog host and the popup in it agree on the popup's last moments. */
export interface Presence {
  /** The dialog is closed: its popup plays its closing. */
  isLeaving: boolean;
  /** Keeps the dialog mounted until the returned function is called. */
  hold: () => () => void;
}

export const DialogPresence = createContext<Presence>({ isLeaving: false, hold: () => () => {} });

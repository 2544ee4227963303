import { createContext } from 'react';

/** Lets a popup finish its closing animation before `DialogHost` unmounts the dialog. */
export interface Presence {
  /** Whether the dialog has been closed, so that its popup plays the closing animation. */
  isLeaving: boolean;
  /** Keeps the dialog mounted until the returned function is called. */
  hold: () => () => void;
}

export const DialogPresence = createContext<Presence>({ isLeaving: false, hold: () => () => {} });

interface KeyboardListener {
  /** Called when the on-screen keyboard opens, and at once if it is open already. */
  shown?: (height: number) => void;
  hidden?: () => void;
}

export type OnKeyboard = (listener: KeyboardListener) => () => void;

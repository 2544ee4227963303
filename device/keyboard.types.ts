interface KeyboardListener {
  shown?: (height: number) => void;
  hidden?: () => void;
}
export type OnKeyboard = (listener: KeyboardListener) => () => void;

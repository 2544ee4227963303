declare global {
  interface PlatformDialogs {
    VIDEO_PLAYER: { videoId: string; onCloseCallback?: () => void };
  }
}

/** Dialogs that say why something cannot go on, and no more. A feature with a dialog of its own takes its name away. */
export const PLAIN_DIALOGS = ['VIDEO_PLAYER'] as const;
export type PlainDialogType = (typeof PLAIN_DIALOGS)[number];

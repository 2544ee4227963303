import type { CrashNote } from './crashNote.types';

/** Errors do not end a web page. */
export const crashNote: CrashNote = { keep: () => {}, read: async () => '', forget: () => {} };

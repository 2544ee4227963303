import type { CrashNote } from './crashNote.types';

/** Does nothing, because an error does not end a web page. */
export const crashNote: CrashNote = { save: () => {}, read: async () => '', remove: () => {} };

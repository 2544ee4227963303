import { File, Paths } from 'expo-file-system';
import type { CrashNote } from './crashNote.types';

const noteFile = () => new File(Paths.document, 'lastWords.json');

/** Keeps a text from a crashing app for its next start: the analytics events that are not sent yet. */
export const crashNote: CrashNote = {
  save: (text) => {
    const file = noteFile();
    if (!file.exists) file.create();
    file.write(text);
  },
  read: async () => (noteFile().exists ? noteFile().text() : ''),
  remove: () => {
    if (noteFile().exists) noteFile().delete();
  },
};

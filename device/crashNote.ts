import { File, Paths } from 'expo-file-system';
import type { CrashNote } from './crashNote.types';

const noteFile = () => new File(Paths.document, 'lastWords.json');

/** When the app crashes, it saves its unsent analytics events here as a text, and sends them after the next start. */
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

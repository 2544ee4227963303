import { File, Paths } from 'expo-file-system';
import type { CrashNote } from './crashNote.types';

const file = () => new File(Paths.document, 'lastWords.json');

export const crashNote: CrashNote = {
  keep: (text) => {
    const note = file();
    if (!note.exists) note.create();
    note.write(text);
  },
  read: async () => (file().exists ? file().text() : ''),
  forget: () => {
    if (file().exists) file().delete();
  },
};

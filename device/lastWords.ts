import { File, Paths } from 'expo-file-system';
import type { LastWords } from './lastWords.types';

const file = () => new File(Paths.document, 'lastWords.json');

export const lastWords: LastWords = {
  keep: (text) => {
    const kept = file();
    if (!kept.exists) kept.create();
    kept.write(text);
  },
  read: async () => (file().exists ? file().text() : ''),
  forget: () => {
    if (file().exists) file().delete();
  },
};

import { Directory, File, Paths } from 'expo-file-system';
import type { FileStore, StoredFile } from './files.types';
import { safePath } from './safePath';

const fileAt = (path: string) => new File(Paths.document, safePath(path));
const folderAt = (path: string) => new Directory(Paths.document, safePath(path));

function filesBelow(folder: Directory, path: string): StoredFile[] {
  if (!folder.exists) return [];
  return folder.list().flatMap((entry) => {
    const entryPath = `${path}/${entry.name}`;
    if (entry instanceof Directory) return filesBelow(entry, entryPath);
    return [{ path: entryPath, modifiedMs: entry.modificationTime ?? 0, sizeBytes: entry.size }];
  });
}

function openForWriting(path: string): File {
  const file = fileAt(path);
  if (!file.exists) file.create({ intermediates: true });
  return file;
}

export const files: FileStore = {
  exists: async (path) => fileAt(path).exists || folderAt(path).exists,
  list: async (folder) => filesBelow(folderAt(folder), folder),
  readText: (path) => fileAt(path).text(),
  readBytes: (path) => fileAt(path).bytes(),
  write: async (path, content) => openForWriting(path).write(content),
  append: async (path, text) => openForWriting(path).write(text, { append: true }),
  remove: async (path) => {
    const entry = folderAt(path).exists ? folderAt(path) : fileAt(path);
    if (entry.exists) entry.delete();
  },
  address: async (path) => fileAt(path).uri,
};

import type { FileStore } from './files.types';
import { safePath } from './safePath';

type Content = Blob | Uint8Array<ArrayBuffer> | string;

interface Entry {
  /** A Blob where the browser supports it, so that listing a folder does not read its files. */
  content: Content;
  modifiedMs: number;
}

/** The app's files are records in a browser database, by path. */
const TABLE = 'files';
let openedDatabase: Promise<IDBDatabase> | undefined;

const resultOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = (event) => {
      // An unhandled error would abort the whole transaction.
      event.preventDefault();
      reject(request.error);
    };
  });

function database(): Promise<IDBDatabase> {
  if (!openedDatabase) {
    const request = indexedDB.open('documents', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    openedDatabase = resultOf(request);
    // The browser may close the database at any time, for example to free space. The next call opens it again.
    const reset = () => {
      openedDatabase = undefined;
    };
    openedDatabase.then((documents) => documents.addEventListener('close', reset), reset);
  }
  return openedDatabase;
}

const openTable = async (mode: IDBTransactionMode) => (await database()).transaction(TABLE, mode).objectStore(TABLE);
/** The paths of all files in the folder, at any depth: "\uffff" sorts after every other character. */
const pathsBelow = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}/\uffff`);

/** In private windows, Safari cannot store Blobs. The content is then stored as it is, in the same transaction. */
async function writeEntry(store: IDBObjectStore, path: string, content: Content) {
  const put = async (value: Content) =>
    resultOf(store.put({ content: value, modifiedMs: Date.now() } satisfies Entry, path));
  await put(new Blob([content])).catch((error) => {
    if (content instanceof Blob) throw error;
    return put(content);
  });
}

async function read(path: string): Promise<Blob> {
  const entry: Entry | undefined = await resultOf((await openTable('readonly')).get(safePath(path)));
  if (!entry) throw new Error(`No such file: ${path}`);
  return new Blob([entry.content]);
}

export const files: FileStore = {
  exists: async (path) => {
    const store = await openTable('readonly');
    const [fileCount, countInFolder] = await Promise.all([
      resultOf(store.count(safePath(path))),
      resultOf(store.count(pathsBelow(path))),
    ]);
    return fileCount + countInFolder > 0;
  },
  list: async (folder) => {
    const store = await openTable('readonly');
    const range = pathsBelow(safePath(folder));
    const [paths, entries] = await Promise.all([
      resultOf(store.getAllKeys(range)),
      resultOf(store.getAll(range)) as Promise<Entry[]>,
    ]);
    return entries.map(({ content, modifiedMs }, index) => ({
      path: String(paths[index]),
      modifiedMs,
      sizeBytes: new Blob([content]).size,
    }));
  },
  readText: async (path) => (await read(path)).text(),
  readBytes: async (path) => new Uint8Array(await (await read(path)).arrayBuffer()),
  write: async (path, content) => {
    await writeEntry(await openTable('readwrite'), safePath(path), content as Content);
  },
  append: async (path, text) => {
    // Read and write in one transaction, so that two quick calls cannot overwrite each other.
    const store = await openTable('readwrite');
    const existing: Entry | undefined = await resultOf(store.get(safePath(path)));
    const content = existing?.content ?? '';
    await writeEntry(store, path, typeof content === 'string' ? content + text : new Blob([content, text]));
  },
  remove: async (path) => {
    const store = await openTable('readwrite');
    await Promise.all([resultOf(store.delete(safePath(path))), resultOf(store.delete(pathsBelow(path)))]);
  },
  address: async (path) => URL.createObjectURL(await read(path)),
};

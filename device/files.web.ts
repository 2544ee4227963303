import type { FileStore } from './files.types';
import { safePath } from './safePath';

interface Entry {
  /** Not its bytes: a folder is listed without reading its files. Those of earlier versions are bytes still. */
  content: Blob | Uint8Array<ArrayBuffer>;
  modifiedMs: number;
}

const TABLE = 'files';
let opened: Promise<IDBDatabase> | undefined;

const answer = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

function database(): Promise<IDBDatabase> {
  if (!opened) {
    const request = indexedDB.open('documents', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    opened = answer(request);
    // The browser may close it at any time, for example to free space: the next call opens it anew.
    const forget = () => {
      opened = undefined;
    };
    opened.then((documents) => documents.addEventListener('close', forget), forget);
  }
  return opened;
}

const table = async (mode: IDBTransactionMode) => (await database()).transaction(TABLE, mode).objectStore(TABLE);
const below = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}/\uffff`);

async function read(path: string): Promise<Blob> {
  const entry: Entry | undefined = await answer((await table('readonly')).get(safePath(path)));
  if (!entry) throw new Error(`No such file: ${path}`);
  return new Blob([entry.content]);
}

export const files: FileStore = {
  exists: async (path) => {
    const store = await table('readonly');
    const [file, inside] = await Promise.all([answer(store.count(safePath(path))), answer(store.count(below(path)))]);
    return file + inside > 0;
  },
  list: async (folder) => {
    const store = await table('readonly');
    const range = below(safePath(folder));
    const [paths, entries] = await Promise.all([
      answer(store.getAllKeys(range)),
      answer(store.getAll(range)) as Promise<Entry[]>,
    ]);
    return entries.map(({ content, modifiedMs }, at) => ({
      path: String(paths[at]),
      modifiedMs,
      sizeBytes: content instanceof Blob ? content.size : content.length,
    }));
  },
  readText: async (path) => (await read(path)).text(),
  readBytes: async (path) => new Uint8Array(await (await read(path)).arrayBuffer()),
  write: async (path, content) => {
    const entry: Entry = { content: new Blob([content as BlobPart]), modifiedMs: Date.now() };
    await answer((await table('readwrite')).put(entry, safePath(path)));
  },
  append: async (path, text) => {
    // Read and written in one transaction, so that two quick lines cannot overwrite each other.
    const store = await table('readwrite');
    const before: Entry | undefined = await answer(store.get(safePath(path)));
    const content = new Blob([before?.content ?? '', text]);
    await answer(store.put({ content, modifiedMs: Date.now() } satisfies Entry, path));
  },
  remove: async (path) => {
    const store = await table('readwrite');
    await Promise.all([answer(store.delete(safePath(path))), answer(store.delete(below(path)))]);
  },
  address: async (path) => URL.createObjectURL(await read(path)),
};

import type { FileStore } from './files.types';
import { safePath } from './safePath';

type Content = Blob | Uint8Array<ArrayBuffer> | string;

interface Entry {
  /** A Blob where the browser takes one: a folder is listed without reading its files. */
  content: Content;
  modifiedMs: number;
}

const TABLE = 'files';
let opened: Promise<IDBDatabase> | undefined;

const answer = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = (event) => {
      // It would else end the whole transaction.
      event.preventDefault();
      reject(request.error);
    };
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

/** Safari takes no Blob in a private window: there the content is kept as it came, in the same transaction. */
async function keep(store: IDBObjectStore, path: string, content: Content) {
  const put = async (kept: Content) =>
    answer(store.put({ content: kept, modifiedMs: Date.now() } satisfies Entry, path));
  await put(new Blob([content])).catch((error) => {
    if (content instanceof Blob) throw error;
    return put(content);
  });
}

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
      sizeBytes: new Blob([content]).size,
    }));
  },
  readText: async (path) => (await read(path)).text(),
  readBytes: async (path) => new Uint8Array(await (await read(path)).arrayBuffer()),
  write: async (path, content) => {
    await keep(await table('readwrite'), safePath(path), content as Content);
  },
  append: async (path, text) => {
    // Read and written in one transaction, so that two quick lines cannot overwrite each other.
    const store = await table('readwrite');
    const before: Entry | undefined = await answer(store.get(safePath(path)));
    const content = before?.content ?? '';
    await keep(store, path, typeof content === 'string' ? content + text : new Blob([content, text]));
  },
  remove: async (path) => {
    const store = await table('readwrite');
    await Promise.all([answer(store.delete(safePath(path))), answer(store.delete(below(path)))]);
  },
  address: async (path) => URL.createObjectURL(await read(path)),
};

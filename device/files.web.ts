import type { FileStore } from './files.types';
import { safePath } from './safePath';

interface Entry {
  content: Uint8Array;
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
  }
  return opened;
}

const table = async (mode: IDBTransactionMode) => (await database()).transaction(TABLE, mode).objectStore(TABLE);
const below = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}/\uffff`);
const bytesOf = (content: string | Uint8Array) =>
  typeof content === 'string' ? new TextEncoder().encode(content) : content;

async function read(path: string): Promise<Uint8Array> {
  const entry: Entry | undefined = await answer((await table('readonly')).get(safePath(path)));
  if (!entry) throw new Error(`No such file: ${path}`);
  return entry.content;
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
      sizeBytes: content.length,
    }));
  },
  readText: async (path) => new TextDecoder().decode(await read(path)),
  readBytes: read,
  write: async (path, content) => {
    const entry: Entry = { content: bytesOf(content), modifiedMs: Date.now() };
    await answer((await table('readwrite')).put(entry, safePath(path)));
  },
  append: async (path, text) => {
    // Read and written in one transaction, so that two quick lines cannot overwrite each other.
    const store = await table('readwrite');
    const before = ((await answer(store.get(safePath(path)))) as Entry | undefined)?.content ?? new Uint8Array();
    const added = bytesOf(text);
    const content = new Uint8Array(before.length + added.length);
    content.set(before);
    content.set(added, before.length);
    await answer(store.put({ content, modifiedMs: Date.now() } satisfies Entry, path));
  },
  remove: async (path) => {
    const store = await table('readwrite');
    await Promise.all([answer(store.delete(safePath(path))), answer(store.delete(below(path)))]);
  },
  address: async (path) => URL.createObjectURL(new Blob([(await read(path)) as BlobPart])),
};

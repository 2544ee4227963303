import type { FileStore } from '@/device/files.types';

const stored = new Map<string, Uint8Array>();

const bytesOf = (content: string | Uint8Array) => (typeof content === 'string' ? Buffer.from(content) : content);
const read = async (path: string) => {
  const content = stored.get(path);
  if (!content) throw new Error(`No such file: ${path}`);
  return content;
};

/** The phone's files, in memory. */
export const files: FileStore = {
  exists: async (path) => [...stored.keys()].some((one) => one === path || one.startsWith(`${path}/`)),
  list: async (folder) =>
    [...stored]
      .filter(([path]) => path.startsWith(`${folder}/`))
      .map(([path, { length }]) => ({ path, modifiedMs: 0, sizeBytes: length })),
  readText: async (path) => Buffer.from(await read(path)).toString(),
  readBytes: read,
  write: async (path, content) => void stored.set(path, bytesOf(content)),
  append: async (path, text) => void stored.set(path, Buffer.concat([await read(path), Buffer.from(text)])),
  remove: async (path) => {
    for (const one of stored.keys()) if (one === path || one.startsWith(`${path}/`)) stored.delete(one);
  },
  address: async (path) => `memory:${path}`,
};

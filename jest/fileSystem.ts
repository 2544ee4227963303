// Replaces expo-file-system in tests: keeps files in memory. Has only what the app's code uses.

/** The content of each file, by URI. Folders exist as long as there are files in them. */
const contents = new Map<string, Uint8Array>();

export const Paths = { document: { uri: 'memory:' }, cache: { uri: 'memory:cache' } };

abstract class Entry {
  readonly uri: string;

  constructor(...parts: (string | { uri: string })[]) {
    this.uri = parts.map((part) => (typeof part === 'string' ? part : part.uri)).join('/');
  }

  get name() {
    return this.uri.slice(this.uri.lastIndexOf('/') + 1);
  }
}

export class File extends Entry {
  readonly modificationTime = 0;

  get exists() {
    return contents.has(this.uri);
  }

  get size() {
    return contents.get(this.uri)?.length ?? 0;
  }

  create() {
    if (this.exists) throw new Error(`${this.uri} exists already`);
    contents.set(this.uri, new Uint8Array());
  }

  write(content: string | Uint8Array, { append = false } = {}) {
    const added = typeof content === 'string' ? Buffer.from(content) : content;
    contents.set(this.uri, append ? Buffer.concat([this.content(), added]) : added);
  }

  text = async () => Buffer.from(this.content()).toString();
  bytes = async () => this.content();
  delete = () => void contents.delete(this.uri);
  async move(to: File) {
    contents.set(to.uri, this.content());
    this.delete();
  }

  private content() {
    const content = contents.get(this.uri);
    if (!content) throw new Error(`No such file: ${this.uri}`);
    return content;
  }
}

export class Directory extends Entry {
  get exists() {
    return this.filesBelow().length > 0;
  }

  createFile(name: string) {
    const file = new File(this, name);
    file.create();
    return file;
  }

  list() {
    const paths = this.filesBelow().map((uri) => uri.slice(this.uri.length + 1));
    const names = new Set(paths.map((path) => path.split('/')[0] ?? ''));
    return [...names].map((name) => (paths.includes(name) ? new File(this, name) : new Directory(this, name)));
  }

  delete() {
    for (const uri of this.filesBelow()) contents.delete(uri);
  }

  private filesBelow = () => [...contents.keys()].filter((uri) => uri.startsWith(`${this.uri}/`));
}

/** Names that come from a server or an archive must not lead out of the app's own folder. */
export function safePath(path: string): string {
  const parts = path.split('/');
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what is being refused
  const bad = parts.some((part) => part === '' || part === '.' || part === '..' || /[\\:\u0000-\u001f]/.test(part));
  if (bad) throw new Error(`Not a path below the app's folder: ${JSON.stringify(path)}`);
  return path;
}

/** A bare file name made of any text: what could form a path is dropped. */
export function safeFileName(name: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what is being dropped
  const plain = name.replace(/[/\\:\u0000-\u001f]/g, '').replace(/^\.+/, '');
  return plain || 'file';
}

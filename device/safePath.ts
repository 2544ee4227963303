/** Checks a path from a server or an archive, which must not lead out of the app's own folder. */
export function safePath(path: string): string {
  const parts = path.split('/');
  // biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are what this rejects
  const bad = parts.some((part) => part === '' || part === '.' || part === '..' || /[\\:\u0000-\u001f]/.test(part));
  if (bad) throw new Error(`Not a path below the app's folder: ${JSON.stringify(path)}`);
  return path;
}

/** Turns any text into a plain file name, without the characters that could form a path. */
export function safeFileName(name: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are what this removes
  const plain = name.replace(/[/\\:\u0000-\u001f]/g, '').replace(/^\.+/, '');
  return plain || 'file';
}

// Reads the modules in the bundler's scripts, and writes new scripts from them.
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

export const FOLDER = '_expo/static/js/web';

/** Each module is one "__d(function…,id,dependencies);". A comment or a call may follow the last one. */
export function modulesOf(code) {
  const rest = /^(?:__r\(\d+\);|\/\/.*)\s*/gm;
  return code.split(/^(?=__d\()/m).flatMap((text) => {
    const [, id, list] = text.replace(rest, '').match(/,(\d+),(\[[\d,]*\]|\{[^()]*\})\);\s*$/) ?? [];
    if (!id && text.startsWith('__d(')) throw new Error(`Not understood: ${text.slice(-200)}`);
    if (!id) return [];
    const { paths = {}, ...dependencies } = JSON.parse(list);
    const later = [...text.matchAll(/\(\w+\[(\d+)\],\w+\.paths\b/g)].map(([, index]) => index);
    const ids = Object.entries(dependencies);
    return {
      id: Number(id),
      text,
      now: ids.filter(([index]) => !later.includes(index)).map(([, needed]) => needed),
      later: [...Object.keys(paths).map(Number), ...later.map((index) => dependencies[index])],
    };
  });
}

/** Returns all modules that must be loaded before this one can run, itself included. */
export function neededBy(id, modules, needed = new Set()) {
  const module = modules.get(id);
  if (!module?.script || needed.has(module)) return needed;
  needed.add(module);
  for (const next of module.now) neededBy(next, modules, needed);
  return needed;
}

/** The name contains a hash of the content, so that browsers may cache the script forever. */
export function writeScript(folder, kind, lines) {
  const code = lines.join('\n');
  const name = `${kind}-${createHash('md5').update(code).digest('hex')}.js`;
  writeFileSync(path.join(folder, name), code);
  return name;
}

/** Replaces the page's tag for a script with other tags. */
export function replaceScript(output, name, tags) {
  const page = path.join(output, 'index.html');
  const tag = `<script src="/${FOLDER}/${name}" defer></script>`;
  const html = readFileSync(page, 'utf8');
  if (!html.includes(tag)) throw new Error(`${page} does not load ${name}`);
  writeFileSync(page, html.replace(tag, tags));
}

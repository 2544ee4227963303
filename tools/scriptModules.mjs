// What the bundler's scripts consist of.
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

export const FOLDER = '_expo/static/js/web';

/** One "__d(function…,id,dependencies);" each, perhaps with a comment or a call behind the last one. */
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

/** What must be loaded before the module can run, itself included. */
export function neededBy(id, modules, needed = new Set()) {
  const module = modules.get(id);
  if (!module?.script || needed.has(module)) return needed;
  needed.add(module);
  for (const next of module.now) neededBy(next, modules, needed);
  return needed;
}

/** A script's name changes with what it holds, so that browsers may keep it. */
export function writeScript(folder, kind, lines) {
  const code = lines.join('\n');
  const name = `${kind}-${createHash('md5').update(code).digest('hex')}.js`;
  writeFileSync(path.join(folder, name), code);
  return name;
}

/** In the page, other tags take the place of the one that loads the script. */
export function replaceScript(output, name, tags) {
  const page = path.join(output, 'index.html');
  const tag = `<script src="/${FOLDER}/${name}" defer></script>`;
  const html = readFileSync(page, 'utf8');
  if (!html.includes(tag)) throw new Error(`${page} does not load ${name}`);
  writeFileSync(page, html.replace(tag, tags));
}

// Reads the modules in the bundler's scripts, and writes new scripts from them. Each call of `__d` defines one module,
// and `__r(544)` runs module 544:
//   __d(function…,544,[545,549]);                                        module 544, which imports 545 and 549
//   __d(function…,544,{"0":545,"1":1201,"paths":{"1201":"/Home.js"}});   here it loads 1201 on demand, with import()
import { createHash } from 'node:crypto';
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

export const SCRIPT_FOLDER = '_expo/static/js/web';

/** Returns the modules that a script defines. Their `imports` must be loaded first, their `lazyImports` on demand. */
export function parseModules(code) {
  let nextLine = 0;
  return code.split(/^(?=__d\()/m).flatMap((part) => {
    const line = nextLine;
    nextLine += part.split('\n').length - 1;
    // Without the calls and comments that can follow a module's definition.
    const text = part.replace(/(\s+(__r\(\d+\);|\/\/#.*))*\s*$/, '');
    const [, id, list] = text.match(/,(\d+),(\[[\d,]*\]|\{[^()]*\})\);$/) ?? [];
    if (!id && text.startsWith('__d(')) throw new Error(`Not understood: ${text.slice(-200)}`);
    if (!id) return [];
    const dependencies = JSON.parse(list);
    // An import() becomes a call such as `r(d[3])(d[1],d.paths)`, which loads the dependency with index 1.
    const lazyIndexes = [...text.matchAll(/\(\w+\[(\d+)\],\w+\.paths\b/g)].map(([, index]) => index);
    const direct = Object.entries(dependencies).filter(([index]) => index !== 'paths' && !lazyIndexes.includes(index));
    return {
      id: Number(id),
      text,
      line,
      imports: direct.map(([, importedId]) => importedId),
      lazyImports: lazyIndexes.map((index) => dependencies[index]),
    };
  });
}

/** Returns the module and all others that must be loaded before it can run. */
export function requiredModules(id, modules, found = new Set()) {
  const module = modules.get(id);
  // The caller has set the `script` of each module, except for those that the page always loads first.
  if (!module?.script || found.has(module)) return found;
  found.add(module);
  for (const importedId of module.imports) requiredModules(importedId, modules, found);
  return found;
}

/**
 * Writes a new script that defines modules of an old one, and then runs those in `idsToRun`. Returns its name, which
 * contains a hash of its code, so that browsers may cache it forever. Each module keeps its old line, so that the old
 * script's source map is also right for the new one.
 */
export function writeScript(folder, prefix, modules, oldScript, idsToRun = []) {
  const calls = idsToRun.map((id) => `__r(${id});`);
  const hash = createHash('md5').update([...modules.map(({ text }) => text), ...calls].join('\n'));
  const file = path.join(folder, `${prefix}-${hash.digest('hex')}.js`);
  const lines = [];
  for (const { text, line } of modules)
    for (const [index, code] of text.split('\n').entries()) lines[line + index] = code;
  writeFileSync(file, [...lines, ...calls].join('\n'));
  const oldMap = path.join(folder, `${oldScript}.map`);
  if (existsSync(oldMap)) copyFileSync(oldMap, `${file}.map`);
  return path.basename(file);
}

/** Replaces the tag that loads a script in the built page with other tags. */
export function replaceScriptTag(buildFolder, name, newTags) {
  const page = path.join(buildFolder, 'index.html');
  const tag = `<script src="/${SCRIPT_FOLDER}/${name}" defer></script>`;
  const html = readFileSync(page, 'utf8');
  if (!html.includes(tag)) throw new Error(`${page} does not load ${name}`);
  writeFileSync(page, html.replace(tag, newTags));
}

// The bundler puts whatever two later parts of the app have in common into one script that the page loads at its start.
// This divides that script by who needs what, so that the first screen waits for nothing that it does not use.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const FOLDER = '_expo/static/js/web';
/** Smaller pieces are not worth a request of their own. */
const SMALLEST_SCRIPT = 24_000;

/** One "__d(function…,id,dependencies);" each, perhaps with a comment or a call behind the last one. */
function modulesOf(code) {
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

export function splitScripts(output) {
  const folder = path.join(output, FOLDER);
  const names = readdirSync(folder).filter((name) => name.endsWith('.js'));
  const common = names.find((name) => name.startsWith('__common-'));
  if (!common) return;

  const modules = new Map();
  const importedLater = new Set();
  for (const name of names) {
    const isFirst = name.startsWith('index-') || name.startsWith('__expo');
    for (const module of modulesOf(readFileSync(path.join(folder, name), 'utf8'))) {
      modules.set(module.id, { ...module, script: isFirst ? undefined : name });
      for (const id of module.later) importedLater.add(id);
    }
  }

  // For each part: its own script, and the common modules that it reaches.
  const users = new Map();
  const scripts = new Map();
  for (const part of importedLater) {
    const reached = new Set();
    const visit = (id) => {
      const module = modules.get(id);
      if (!module?.script || reached.has(id)) return;
      reached.add(id);
      if (module.script === common) users.set(id, [...(users.get(id) ?? []), part]);
      module.now.forEach(visit);
    };
    visit(part);
    const own = [...reached].map((id) => modules.get(id).script).filter((name) => name !== common);
    scripts.set(part, new Set(own));
  }

  const groups = new Map();
  for (const [id, parts] of users) groups.set(parts.join(), [...(groups.get(parts.join()) ?? []), id]);
  const rest = [];
  const write = (ids) => {
    const code = ids.map((id) => modules.get(id).text).join('\n');
    const name = `shared-${createHash('md5').update(code).digest('hex')}.js`;
    writeFileSync(path.join(folder, name), code);
    for (const id of ids) for (const part of users.get(id)) scripts.get(part).add(name);
  };
  for (const ids of groups.values()) {
    const size = ids.reduce((sum, id) => sum + modules.get(id).text.length, 0);
    if (size < SMALLEST_SCRIPT) rest.push(...ids);
    else write(ids);
  }
  if (rest.length) write(rest);

  const list = [...scripts]
    .filter(([, files]) => files.size)
    .map(([id, files]) => [id, [...files].map((name) => `/${FOLDER}/${name}`)]);
  const page = path.join(output, 'index.html');
  const tag = `<script src="/${FOLDER}/${common}" defer></script>`;
  const html = readFileSync(page, 'utf8');
  if (!html.includes(tag)) throw new Error(`${page} does not load ${common}`);
  writeFileSync(page, html.replace(tag, `<script>laterScripts=${JSON.stringify(Object.fromEntries(list))}</script>`));
  rmSync(path.join(folder, common));
}

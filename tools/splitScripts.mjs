// Makes the browser app start faster. A "part" is a piece of the app that is loaded on demand, with import(), such as a
// screen, a dialog or a language. The bundler puts all modules that several parts share into one common script, which
// the page would load at its start. This replaces it with "shared" scripts, so that each part waits only for its own:
// - Modules that are needed by exactly the same parts form a group. A large group gets a script of its own.
// - Small groups are merged into a few scripts, by whether Home, the login or only other parts need them.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { parseModules, replaceScriptTag, requiredModules, SCRIPT_FOLDER, writeScript } from './scriptModules.mjs';

/** In characters. A smaller group of modules is not worth a request of its own. */
const MIN_SCRIPT_SIZE = 24_000;
/** The first screen is Home for signed-in users, and the login for all others. Each needs these scripts first. */
const FIRST_SCREENS = { home: ['HomeScreenDrawer', 'initRemoteConfig'], login: ['LoginScreens'] };

/** Returns all modules by id, each with the name of its script. Those in the page's initial scripts have none. */
function readModules(folder, scriptNames) {
  const modules = new Map();
  for (const name of scriptNames) {
    const isInitial = name.startsWith('index-') || name.startsWith('__expo');
    for (const module of parseModules(readFileSync(path.join(folder, name), 'utf8'))) {
      modules.set(module.id, { ...module, script: isInitial ? undefined : name });
    }
  }
  return modules;
}

function groupBy(modules, keyOf) {
  const groups = new Map();
  for (const module of modules) groups.set(keyOf(module), [...(groups.get(keyOf(module)) ?? []), module]);
  return [...groups.values()];
}

/** Divides the common modules into one list per new script. `parts` of a module are those that need it. */
function divide(commonModules) {
  const groups = groupBy(commonModules, ({ parts }) => parts.map(({ id }) => id).join());
  const sizeOf = (group) => group.reduce((sum, { text }) => sum + text.length, 0);
  const isLarge = (group) => sizeOf(group) >= MIN_SCRIPT_SIZE;
  const leftovers = groups.filter((group) => !isLarge(group)).flat();
  const firstScreensOf = ({ parts }) => [...new Set(parts.map(({ firstScreen }) => firstScreen))].sort().join();
  return [...groups.filter(isLarge), ...groupBy(leftovers, firstScreensOf)];
}

/** Returns the parts, each with its scripts except the common one. Also sets the `parts` of each common module. */
function findParts(modules, commonScript) {
  const ids = new Set([...modules.values()].flatMap(({ lazyImports }) => lazyImports));
  return [...ids].map((id) => {
    const isInScript = (name) => modules.get(id)?.script?.startsWith(`${name}-`);
    const firstScreen = Object.keys(FIRST_SCREENS).find((screen) => FIRST_SCREENS[screen].some(isInScript));
    const part = { id, firstScreen, scripts: new Set() };
    for (const module of requiredModules(id, modules)) {
      if (module.script === commonScript) module.parts = [...(module.parts ?? []), part];
      else part.scripts.add(module.script);
    }
    return part;
  });
}

const addressesOf = (scripts) => [...new Set(scripts)].map((name) => `/${SCRIPT_FOLDER}/${name}`);

/** Returns the addresses of the scripts that each first screen needs: { home: […], login: […] }. */
export function splitScripts(buildFolder) {
  const folder = path.join(buildFolder, SCRIPT_FOLDER);
  const names = readdirSync(folder).filter((name) => name.endsWith('.js'));
  for (const expected of ['__common', ...Object.values(FIRST_SCREENS).flat()]) {
    if (!names.some((name) => name.startsWith(`${expected}-`))) throw new Error(`No script ${expected}`);
  }
  const commonScript = names.find((name) => name.startsWith('__common-'));
  const modules = readModules(folder, names);
  const parts = findParts(modules, commonScript);

  const commonModules = [...modules.values()].filter((module) => module.parts);
  for (const group of divide(commonModules)) {
    const name = writeScript(folder, 'shared', group, commonScript);
    for (const module of group) for (const part of module.parts) part.scripts.add(name);
  }
  rmSync(path.join(folder, commonScript));

  // Tells import() which scripts to load for a part (see device/asyncRequire.js).
  const partsWithScripts = parts.filter(({ scripts }) => scripts.size);
  const laterScripts = Object.fromEntries(partsWithScripts.map(({ id, scripts }) => [id, addressesOf(scripts)]));
  replaceScriptTag(buildFolder, commonScript, `<script>laterScripts=${JSON.stringify(laterScripts)}</script>`);

  const scriptsOf = (screen) =>
    parts.filter(({ firstScreen }) => firstScreen === screen).flatMap(({ scripts }) => [...scripts]);
  return Object.fromEntries(Object.keys(FIRST_SCREENS).map((screen) => [screen, addressesOf(scriptsOf(screen))]));
}

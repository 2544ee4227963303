// The bundler puts everything that two lazily loaded parts of the app share into one script, which the page loads at
// its start. This divides that script by the parts that need it, so that each part waits only for what it uses:
// - modules needed by the same parts get a script of their own, if they are large enough for a request;
// - the others get one script for each first screen that needs them, and one for the rest. However many screens the app
//   gets, only that last script grows.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { FOLDER, modulesOf, neededBy, replaceScript, writeScript } from './scriptModules.mjs';

/** Smaller groups of modules are not worth a request. */
const MIN_SCRIPT_SIZE = 24_000;
/** The scripts of the app's first screen: Home for signed-in users, the login for all others. */
const FIRST_SCREENS = { home: ['HomeScreenDrawer', 'initRemoteConfig'], login: ['LoginScreens'] };

/** Returns all modules by id, each with its script. Those in the page's initial scripts have none. */
function readModules(folder, names) {
  const modules = new Map();
  for (const name of names) {
    const isInitial = name.startsWith('index-') || name.startsWith('__expo');
    for (const module of modulesOf(readFileSync(path.join(folder, name), 'utf8'))) {
      modules.set(module.id, { ...module, script: isInitial ? undefined : name });
    }
  }
  return modules;
}

function grouped(modules, keyOf) {
  const groups = new Map();
  for (const module of modules) groups.set(keyOf(module), [...(groups.get(keyOf(module)) ?? []), module]);
  return [...groups.values()];
}

/** Divides the common modules, each of which lists the parts that need it, into one list per new script. */
function divide(common) {
  const groups = grouped(common, ({ parts }) => parts.map(({ id }) => id).join());
  const sizeOf = (group) => group.reduce((sum, { text }) => sum + text.length, 0);
  const isWorthARequest = (group) => sizeOf(group) >= MIN_SCRIPT_SIZE;
  const leftovers = groups.filter((group) => !isWorthARequest(group)).flat();
  const firstScreensOf = ({ parts }) => [...new Set(parts.map(({ firstScreen }) => firstScreen))].sort().join();
  return [...groups.filter(isWorthARequest), ...grouped(leftovers, firstScreensOf)];
}

/** Returns the parts that import() loads, with their scripts. Also notes in each common module which parts need it. */
function readParts(modules, commonScript) {
  const ids = new Set([...modules.values()].flatMap(({ later }) => later));
  return [...ids].map((id) => {
    const isIn = (name) => modules.get(id)?.script?.startsWith(`${name}-`);
    const firstScreen = Object.keys(FIRST_SCREENS).find((screen) => FIRST_SCREENS[screen].some(isIn));
    const part = { id, firstScreen, scripts: new Set() };
    for (const module of neededBy(id, modules)) {
      if (module.script === commonScript) module.parts = [...(module.parts ?? []), part];
      else part.scripts.add(module.script);
    }
    return part;
  });
}

const addressesOf = (scripts) => [...new Set(scripts)].map((name) => `/${FOLDER}/${name}`);

/** Returns the scripts of each first screen. */
export function splitScripts(output) {
  const folder = path.join(output, FOLDER);
  const names = readdirSync(folder).filter((name) => name.endsWith('.js'));
  for (const start of ['__common', ...Object.values(FIRST_SCREENS).flat()]) {
    if (!names.some((name) => name.startsWith(`${start}-`))) throw new Error(`No script ${start}`);
  }
  const commonScript = names.find((name) => name.startsWith('__common-'));
  const modules = readModules(folder, names);
  const parts = readParts(modules, commonScript);

  const common = [...modules.values()].filter((module) => module.parts);
  for (const list of divide(common)) {
    const texts = list.map(({ text }) => text);
    const name = writeScript(folder, 'shared', texts);
    for (const module of list) for (const part of module.parts) part.scripts.add(name);
  }
  rmSync(path.join(folder, commonScript));

  const withScripts = parts.filter(({ scripts }) => scripts.size);
  const laterScripts = Object.fromEntries(withScripts.map(({ id, scripts }) => [id, addressesOf(scripts)]));
  replaceScript(output, commonScript, `<script>laterScripts=${JSON.stringify(laterScripts)}</script>`);

  const scriptsOf = (screen) =>
    parts.filter(({ firstScreen }) => firstScreen === screen).flatMap(({ scripts }) => [...scripts]);
  return Object.fromEntries(Object.keys(FIRST_SCREENS).map((screen) => [screen, addressesOf(scriptsOf(screen))]));
}

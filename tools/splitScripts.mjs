// The bundler puts whatever two later parts of the app have in common into one script that the page loads at its start.
// This divides that script by who needs what, so that each part waits only for what it uses:
// - modules that the same parts need stand together in a script of their own, when that is worth a request;
// - of the leftovers, what a first screen needs is a script for each, and the rest another. However many screens the app
//   gets, the last alone grows with them.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { FOLDER, modulesOf, neededBy, replaceScript, writeScript } from './scriptModules.mjs';

/** Smaller pieces are not worth a request of their own. */
const SMALLEST_SCRIPT = 24_000;
/** The scripts that the app opens with, for whoever is signed in and for everybody else. */
const FIRST_SCREENS = { home: ['HomeScreenDrawer', 'initRemoteConfig'], login: ['LoginScreens'] };

/** All modules by id, each with the script that holds it; those of the page's own scripts are there from the start. */
function readModules(folder, names) {
  const modules = new Map();
  for (const name of names) {
    const isThere = name.startsWith('index-') || name.startsWith('__expo');
    for (const module of modulesOf(readFileSync(path.join(folder, name), 'utf8'))) {
      modules.set(module.id, { ...module, script: isThere ? undefined : name });
    }
  }
  return modules;
}

function grouped(modules, keyOf) {
  const groups = new Map();
  for (const module of modules) groups.set(keyOf(module), [...(groups.get(keyOf(module)) ?? []), module]);
  return [...groups.values()];
}

/** Divides the common modules, each of which knows the parts that need it, into lists: one for each new script. */
function divide(common) {
  const groups = grouped(common, ({ parts }) => parts.map(({ id }) => id).join());
  const sizeOf = (group) => group.reduce((sum, { text }) => sum + text.length, 0);
  const isWorthARequest = (group) => sizeOf(group) >= SMALLEST_SCRIPT;
  const leftovers = groups.filter((group) => !isWorthARequest(group)).flat();
  const firstScreensOf = ({ parts }) => [...new Set(parts.map(({ firstScreen }) => firstScreen))].sort().join();
  return [...groups.filter(isWorthARequest), ...grouped(leftovers, firstScreensOf)];
}

/** What each import() asks for, with the scripts that hold it. Common modules learn which parts need them. */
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

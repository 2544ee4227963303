// Makes the browser app start faster. More than half of the page's main script is libraries. This moves them to scripts
// of their own, which already run while the app's own code is loading. Before the last of these scripts, the page
// starts to preload the first screen: any earlier, that would slow down the libraries.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { parseModules, replaceScriptTag, requiredModules, SCRIPT_FOLDER, writeScript } from './scriptModules.mjs';

const FONTS = 'assets/platform/assets/fonts';

/** In characters. Browsers compile scripts in parallel, so several smaller ones are ready sooner than a large one. */
const MAX_SCRIPT_SIZE = 215_000;

function divideBySize(modules) {
  const scripts = [[]];
  let size = 0;
  for (const module of modules) {
    size += module.text.length;
    if (size > MAX_SCRIPT_SIZE && scripts.at(-1).length) {
      scripts.push([]);
      size = module.text.length;
    }
    scripts.at(-1).push(module);
  }
  return scripts;
}

/** Returns code for the page that preloads files. */
const preload = (kind, addresses) =>
  `for(const href of ${JSON.stringify(addresses)})document.head.append(Object.assign(` +
  `document.createElement('link'),{rel:'preload',as:'${kind}',${kind === 'font' ? "crossOrigin:''," : ''}href}));`;

/** Returns code for the page that preloads Home for signed-in users, and the login for all others. */
function preloadFirstScreen(buildFolder, { home, login }) {
  const fontsNamed = (pattern) => {
    const names = readdirSync(path.join(buildFolder, FONTS)).filter((name) => name.match(`^poppins-${pattern}`));
    if (!names.length) throw new Error('No fonts to preload');
    return names.map((name) => `/${FONTS}/${name}`);
  };
  // Home also uses the light font.
  const preloadHome = preload('font', fontsNamed('latin-300')) + preload('script', home);
  return [
    // Both screens use the weights 400 to 700.
    preload('font', fontsNamed('latin-[4-7]')),
    // Reading throws an error in a browser that blocks storage for websites.
    `let user;try{user=localStorage.getItem('preferences:USER_ID')}catch{}`,
    `if(user){${preloadHome}}else{${preload('script', login)}}`,
  ].join(';');
}

/** Changes the built page and its scripts. `firstScreens` is what splitScripts() has returned. */
export function separateLibraries(buildFolder, firstScreens) {
  const folder = path.join(buildFolder, SCRIPT_FOLDER);
  const mainScript = readdirSync(folder).find((file) => /^index-.*\.js$/.test(file));
  const code = readFileSync(path.join(folder, mainScript), 'utf8');

  // The calls at the end of the main script that run modules. The last one starts the app.
  const idsToRunFirst = [...code.matchAll(/^__r\((\d+)\);$/gm)].map(([, id]) => Number(id));
  const appId = idsToRunFirst.pop();
  const modules = new Map(parseModules(code).map((module) => [module.id, { ...module, script: mainScript }]));
  // The first import of index.ts is device/libraries.web.ts, which imports the libraries.
  const libraryIds = [...idsToRunFirst, modules.get(appId).imports[0]];
  const libraries = new Set(libraryIds.flatMap((id) => [...requiredModules(id, modules)]));
  const rest = [...modules.values()].filter((module) => !libraries.has(module));

  const writeScripts = (prefix, modulesToWrite, idsToRun) => {
    const parts = divideBySize(modulesToWrite);
    return parts.map((part) => {
      const name = writeScript(folder, prefix, part, mainScript, part === parts.at(-1) ? idsToRun : []);
      return `<script src="/${SCRIPT_FOLDER}/${name}" defer></script>`;
    });
  };
  const tags = writeScripts('libraries', [...libraries], libraryIds);
  // Inline, because all later scripts would wait for a file, though the app can do without preloading. Being a
  // "module", it waits for its turn among the scripts with "defer".
  tags.splice(-1, 0, `<script type="module">${preloadFirstScreen(buildFolder, firstScreens)}</script>`);
  tags.push(...writeScripts('index', rest, [appId]));
  replaceScriptTag(buildFolder, mainScript, tags.join(''));
  rmSync(path.join(folder, mainScript));
}

// The page's main script is half libraries. They get a script of their own, which starts them while the app's own is on its
// way. It also asks for what the first screen needs next, so that nothing takes part of the line from these two.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { FOLDER, modulesOf, neededBy, writeScript } from './scriptModules.mjs';

const FONTS = 'assets/node_modules/@fontsource/poppins/files';

const loadAhead = (kind, files) =>
  `for(const href of ${JSON.stringify(files)})document.head.append(Object.assign(` +
  `document.createElement('link'),{rel:'preload',as:'${kind}',${kind === 'font' ? "crossOrigin:''," : ''}href}));`;

/** Letters are drawn on every first screen; Home only for whoever is signed in. */
function askForNext(output, homeScripts) {
  const fonts = readdirSync(path.join(output, FONTS)).filter((name) => name.startsWith('poppins-latin-'));
  if (!fonts.length) throw new Error('No letters to load ahead');
  const letters = fonts.map((name) => `/${FONTS}/${name}`);
  const home = `if(localStorage.getItem('preferences:USER_ID'))${loadAhead('script', homeScripts)}`;
  // A browser that keeps nothing for websites throws here, and must start the libraries all the same.
  return `${loadAhead('font', letters)}try{${home}}catch{}`;
}

export function startLibraries(output, homeScripts) {
  const folder = path.join(output, FOLDER);
  const name = readdirSync(folder).find((file) => /^index-.*\.js$/.test(file));
  const code = readFileSync(path.join(folder, name), 'utf8');
  const START = /^__r\((\d+)\);$/gm;
  const [app, ...before] = [...code.matchAll(START)].map(([, id]) => Number(id)).reverse();
  const modules = new Map(modulesOf(code.replace(START, '')).map((module) => [module.id, { ...module, script: name }]));
  // The app's first module asks for the libraries before anything else (see device/libraries.web.ts).
  const starts = [...before, modules.get(app).now[0]];
  const libraries = new Set(starts.flatMap((id) => [...neededBy(id, modules)]));
  const rest = [...modules.values()].filter((module) => !libraries.has(module));

  const script = (kind, ahead, list, ids) => {
    const lines = [ahead, ...list.map(({ text }) => text.trimEnd()), ...ids.map((id) => `__r(${id});`)];
    return `<script src="/${FOLDER}/${writeScript(folder, kind, lines)}" defer></script>`;
  };
  const page = path.join(output, 'index.html');
  const html = readFileSync(page, 'utf8');
  const tag = `<script src="/${FOLDER}/${name}" defer></script>`;
  if (!html.includes(tag)) throw new Error(`${page} does not load ${name}`);
  const tags = [
    script('libraries', askForNext(output, homeScripts), [...libraries], starts),
    script('index', '', rest, [app]),
  ];
  writeFileSync(page, html.replace(tag, tags.join('')));
  rmSync(path.join(folder, name));
}

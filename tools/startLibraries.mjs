// Half of the page's main script is libraries. They get scripts of their own, which start while the app's are loading.
// Just before that, a few lines preload what the first screen needs next: earlier, it would slow down the libraries.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { FOLDER, modulesOf, neededBy, replaceScript, writeScript } from './scriptModules.mjs';

const FONTS = 'assets/node_modules/@fontsource/poppins/files';

/** Browsers compile scripts in parallel, so several smaller ones are ready sooner than a large one. */
const MAX_SCRIPT_SIZE = 350_000;

function splitIntoScripts(texts) {
  const pieces = [[]];
  let size = 0;
  for (const text of texts) {
    size += text.length;
    if (size > MAX_SCRIPT_SIZE && pieces.at(-1).length) {
      pieces.push([]);
      size = text.length;
    }
    pieces.at(-1).push(text);
  }
  return pieces;
}

const preload = (kind, files) =>
  `for(const href of ${JSON.stringify(files)})document.head.append(Object.assign(` +
  `document.createElement('link'),{rel:'preload',as:'${kind}',${kind === 'font' ? "crossOrigin:''," : ''}href}));`;

/** Preloads Home, its light font and the rupee sign for signed-in users, and the login screen for all others. */
function preloadNextScreen(output, { home, login }) {
  const fontsOf = (part) => {
    const names = readdirSync(path.join(output, FONTS)).filter((name) => name.match(`^poppins-${part}`));
    if (!names.length) throw new Error('No fonts to preload');
    return names.map((name) => `/${FONTS}/${name}`);
  };
  const forHome = preload('font', fontsOf('latin-(300|ext)')) + preload('script', home);
  return [
    preload('font', fontsOf('latin-[4-7]')),
    // Throws in a browser that blocks storage for websites.
    `let user;try{user=localStorage.getItem('preferences:USER_ID')}catch{}`,
    `if(user){${forHome}}else{${preload('script', login)}}`,
  ].join(';');
}

export function startLibraries(output, firstScreens) {
  const folder = path.join(output, FOLDER);
  const name = readdirSync(folder).find((file) => /^index-.*\.js$/.test(file));
  const code = readFileSync(path.join(folder, name), 'utf8');
  const START = /^__r\((\d+)\);$/gm;
  const [app, ...before] = [...code.matchAll(START)].map(([, id]) => Number(id)).reverse();
  const modules = new Map(modulesOf(code.replace(START, '')).map((module) => [module.id, { ...module, script: name }]));
  // The app's first module imports the libraries before anything else (see device/libraries.web.ts).
  const starts = [...before, modules.get(app).now[0]];
  const libraries = new Set(starts.flatMap((id) => [...neededBy(id, modules)]));
  const rest = [...modules.values()].filter((module) => !libraries.has(module));

  const tagOf = (kind, lines) => `<script src="/${FOLDER}/${writeScript(folder, kind, lines)}" defer></script>`;
  /** The last of these scripts starts the modules `ids`. */
  const tagsOf = (kind, list, ids) => {
    const pieces = splitIntoScripts(list.map(({ text }) => text.trimEnd()));
    pieces.at(-1).push(...ids.map((id) => `__r(${id});`));
    return pieces.map((lines) => tagOf(kind, lines));
  };
  const tags = tagsOf('libraries', [...libraries], starts);
  // Inline, because the app also opens without it, while a lost or stalled file would block all following scripts. A
  // module runs in order with the scripts that have "defer".
  tags.splice(-1, 0, `<script type="module">${preloadNextScreen(output, firstScreens)}</script>`);
  tags.push(...tagsOf('index', rest, [app]));
  replaceScript(output, name, tags.join(''));
  rmSync(path.join(folder, name));
}

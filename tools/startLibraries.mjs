// The page's main script is half libraries. They get scripts of their own, which start them while the app's own are on their
// way. Before that, a few lines ask for what the first screen needs next: earlier, it would take part of the line from them.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { FOLDER, modulesOf, neededBy, replaceScript, writeScript } from './scriptModules.mjs';

const FONTS = 'assets/node_modules/@fontsource/poppins/files';

/** Browsers compile each script on a processor of its own, so several are ready sooner than a large one. */
const LARGEST_SCRIPT = 350_000;

function inPieces(texts) {
  const pieces = [[]];
  let size = 0;
  for (const text of texts) {
    size += text.length;
    if (size > LARGEST_SCRIPT && pieces.at(-1).length) {
      pieces.push([]);
      size = text.length;
    }
    pieces.at(-1).push(text);
  }
  return pieces;
}

const loadAhead = (kind, files) =>
  `for(const href of ${JSON.stringify(files)})document.head.append(Object.assign(` +
  `document.createElement('link'),{rel:'preload',as:'${kind}',${kind === 'font' ? "crossOrigin:''," : ''}href}));`;

/** For whoever is signed in, Home, with its light letters and the rupee sign; for everybody else the login. */
function askForNext(output, { home, login }) {
  const fontsOf = (part) => {
    const names = readdirSync(path.join(output, FONTS)).filter((name) => name.match(`^poppins-${part}`));
    if (!names.length) throw new Error('No letters to load ahead');
    return names.map((name) => `/${FONTS}/${name}`);
  };
  const forHome = loadAhead('font', fontsOf('latin-(300|ext)')) + loadAhead('script', home);
  return [
    loadAhead('font', fontsOf('latin-[4-7]')),
    // A browser that keeps nothing for websites throws here.
    `let user;try{user=localStorage.getItem('preferences:USER_ID')}catch{}`,
    `if(user){${forHome}}else{${loadAhead('script', login)}}`,
  ].join(';');
}

export function startLibraries(output, firstScreens) {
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

  const tagOf = (kind, lines) => `<script src="/${FOLDER}/${writeScript(folder, kind, lines)}" defer></script>`;
  /** The last one starts what all of them hold. */
  const tagsOf = (kind, list, ids) => {
    const pieces = inPieces(list.map(({ text }) => text.trimEnd()));
    pieces.at(-1).push(...ids.map((id) => `__r(${id});`));
    return pieces.map((lines) => tagOf(kind, lines));
  };
  const tags = tagsOf('libraries', [...libraries], starts);
  // In the page itself, since the app opens without it as well: a lost or stalled file would hold up all that follow. A
  // module takes its turn among the scripts with "defer".
  tags.splice(-1, 0, `<script type="module">${askForNext(output, firstScreens)}</script>`);
  tags.push(...tagsOf('index', rest, [app]));
  replaceScript(output, name, tags.join(''));
  rmSync(path.join(folder, name));
}

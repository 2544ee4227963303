// The first screen waits for its letters. The page asks for them at once, not when its scripts have run.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const FOLDER = 'assets/node_modules/@fontsource/poppins/files';

export function loadFontsAhead(output) {
  const files = readdirSync(path.join(output, FOLDER)).filter((name) => name.startsWith('poppins-latin-'));
  if (!files.length) throw new Error('No letters to load ahead');
  const links = files.map(
    (name) =>
      `<link rel="preload" as="font" type="font/woff2" crossorigin fetchpriority="low" href="/${FOLDER}/${name}">`,
  );
  const page = path.join(output, 'index.html');
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('')}</head>`));
}

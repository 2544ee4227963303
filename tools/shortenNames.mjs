// The bundler shortens local names module by module. Shortening them again for each script as a whole gives the same
// few names to all its modules, so that the script compresses 5% better.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { minify } from 'terser';
import { SCRIPT_FOLDER } from './scriptModules.mjs';

export async function shortenNames(buildFolder) {
  const { output } = (await import('../metro.config.js')).default.transformer.minifierConfig;
  const folder = path.join(buildFolder, SCRIPT_FOLDER);
  for (const name of readdirSync(folder).filter((file) => file.endsWith('.js'))) {
    const file = path.join(folder, name);
    const { code } = await minify(readFileSync(file, 'utf8'), { compress: false, format: output });
    writeFileSync(file, code);
  }
}

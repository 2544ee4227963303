// The bundler shortens local names module by module. Shortening them again for each script as a whole gives the same
// few names to all its modules, so that the script compresses 5% better.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { minify } from 'terser';
import { SCRIPT_FOLDER } from './scriptModules.mjs';

// Browsers compile each function when it is first called, which slows down the start and the first moves of a match.
// This comment at the top of a script makes Chrome compile it as a whole while it loads, in parallel with the page's
// own work.
const COMPILE_ALL_COMMENT = '//# allFunctionsCalledOnLoad';

/** In the built folder, if there are source maps. */
export const MAP_FOLDER = 'maps';

export async function shortenNames(buildFolder) {
  const { output } = (await import('../metro.config.js')).default.transformer.minifierConfig;
  const format = { ...output, preamble: COMPILE_ALL_COMMENT };
  const folder = path.join(buildFolder, SCRIPT_FOLDER);
  for (const name of readdirSync(folder).filter((file) => file.endsWith('.js'))) {
    const file = path.join(folder, name);
    const oldMap = existsSync(`${file}.map`) && JSON.parse(readFileSync(`${file}.map`, 'utf8'));
    const sourceMap = oldMap && { content: oldMap, asObject: true };
    const { code, map } = await minify(readFileSync(file, 'utf8'), { compress: false, format, sourceMap });
    writeFileSync(file, code);
    if (!map) continue;
    // The names of the functions, which the minifier leaves out.
    const functionNames = map.sources.map((source) => oldMap.x_facebook_sources[oldMap.sources.indexOf(source)]);
    const mapFolder = path.join(buildFolder, MAP_FOLDER);
    mkdirSync(mapFolder, { recursive: true });
    writeFileSync(path.join(mapFolder, `${name}.map`), JSON.stringify({ ...map, x_facebook_sources: functionNames }));
  }
  for (const name of readdirSync(folder).filter((file) => file.endsWith('.map'))) rmSync(path.join(folder, name));
}

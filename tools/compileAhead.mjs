// Browsers compile each function when it is first called, which slows down the start and the first moves of a match.
// This adds a comment to the top of each script that makes Chrome compile it as a whole while it loads, in parallel
// with the page's own work.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { SCRIPT_FOLDER } from './scriptModules.mjs';

const COMPILE_ALL_COMMENT = '//# allFunctionsCalledOnLoad\n';

export function compileAhead(buildFolder) {
  const folder = path.join(buildFolder, SCRIPT_FOLDER);
  for (const name of readdirSync(folder).filter((file) => file.endsWith('.js'))) {
    const file = path.join(folder, name);
    writeFileSync(file, COMPILE_ALL_COMMENT + readFileSync(file, 'utf8'));
  }
}

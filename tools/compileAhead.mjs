// Browsers compile each function when it is first called, which slows down the start and the first moves of a match.
// With this line at its top, a script is compiled as a whole while it loads, in parallel with the page's own work.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { FOLDER } from './scriptModules.mjs';

const REQUEST = '//# allFunctionsCalledOnLoad\n';

export function compileAhead(output) {
  const folder = path.join(output, FOLDER);
  for (const name of readdirSync(folder).filter((file) => file.endsWith('.js'))) {
    const file = path.join(folder, name);
    writeFileSync(file, REQUEST + readFileSync(file, 'utf8'));
  }
}

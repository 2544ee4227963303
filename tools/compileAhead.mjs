// Browsers compile each function when it is first called, in the middle of the start, or of the first moves of a match.
// This line on top of a script has all of its functions compiled while it loads, beside the page's own work.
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

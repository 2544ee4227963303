const importNow = require('expo/internal/async-require-module');

/**
 * What import() calls. The browser build names the scripts that hold a module and all that it needs (see
 * tools/splitScripts.mjs); elsewhere the module is there already, or comes the bundler's own way.
 */
function importLater(id, paths, name) {
  const scripts = globalThis.laterScripts?.[id];
  if (!scripts) return importNow(id, paths, name);
  return Promise.all(scripts.map(globalThis.__loadBundleAsync)).then(() => importNow(id, null, name));
}

module.exports = Object.assign(importLater, importNow);

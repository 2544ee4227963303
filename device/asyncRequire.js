const importNow = require('expo/internal/async-require-module');

const MIN_DELAY_MS = 15_000;
const MAX_DELAY_MS = 60_000;
const MAX_REQUESTS = 3;

/** Returns the duration of the slowest script, within limits: on a slow connection, an early retry slows down both. */
function retryDelay() {
  const scripts = performance.getEntriesByType('resource').filter(({ initiatorType }) => initiatorType === 'script');
  return Math.min(Math.max(MIN_DELAY_MS, ...scripts.map(({ duration }) => duration)), MAX_DELAY_MS);
}

/**
 * A dead connection may not report an error for minutes. So a late script is requested again under another address, for
 * which the browser opens another connection. The first response wins.
 */
function loadScript(script, request = 1) {
  const address = request === 1 ? script : `${script}?${Date.now()}`;
  const loading = globalThis.__loadBundleAsync(address).then(() => {
    // The page (public/index.html) lists responses that were not scripts, such as the login page of a Wi-Fi. The
    // browser may have cached it for this address, so the next request uses another one.
    if (!globalThis.notScripts.some((found) => found.endsWith(address))) return;
    if (request === MAX_REQUESTS) throw new Error(`Not a script: ${script}`);
    return loadScript(script, request + 1);
  });
  if (request === MAX_REQUESTS) return loading;
  return new Promise((resolve, reject) => {
    let isLate = false;
    const timer = setTimeout(() => {
      isLate = true;
      loadScript(script, request + 1).then(resolve, reject);
    }, retryDelay());
    // Once this request is late, its error is ignored: the next request may still succeed.
    loading.then(resolve, (error) => isLate || reject(error)).finally(() => clearTimeout(timer));
  });
}

/** By script, so that one loaded by a later request does not wait for the first request again. */
const loadings = new Map();

function loadOnce(script) {
  if (!loadings.has(script)) {
    const loading = loadScript(script);
    loadings.set(script, loading);
    loading.catch(() => loadings.delete(script));
  }
  return loadings.get(script);
}

/**
 * Implements import(). The browser build lists the scripts that contain a module and its dependencies (see
 * tools/splitScripts.mjs). Elsewhere the module is already there, or the bundler's own loader fetches it.
 */
function asyncRequire(id, paths, name) {
  const scripts = globalThis.laterScripts?.[id];
  if (!scripts) return importNow(id, paths, name);
  return Promise.all(scripts.map(loadOnce)).then(() => importNow(id, null, name));
}

module.exports = Object.assign(asyncRequire, importNow);

const importModule = require('expo/internal/async-require-module');

// Implements import() in the whole app (see metro.config.js). In browsers, it requests a late script again.

const MIN_RETRY_DELAY_MS = 15_000;
const MAX_RETRY_DELAY_MS = 60_000;
const MAX_REQUESTS = 3;

/** Returns the slowest script's duration, within limits: on a slow connection, an early retry delays both requests. */
function retryDelay() {
  const scripts = performance.getEntriesByType('resource').filter(({ initiatorType }) => initiatorType === 'script');
  return Math.min(Math.max(MIN_RETRY_DELAY_MS, ...scripts.map(({ duration }) => duration)), MAX_RETRY_DELAY_MS);
}

/**
 * A dead connection may not report an error for minutes. So a late script is requested again under another address, for
 * which the browser may open another connection. The first response wins.
 */
function loadScript(script, requestNumber = 1) {
  const address = requestNumber === 1 ? script : `${script}?${Date.now()}`;
  // Expo's function, which adds a script to the page.
  const loading = globalThis.__loadBundleAsync(address).then(() => {
    // The page (public/index.html) lists responses that were not scripts, such as the login page of a Wi-Fi. The
    // browser may have cached it for this address, so the next request uses another one.
    if (!globalThis.notScripts.some((failedAddress) => failedAddress.endsWith(address))) return;
    if (requestNumber === MAX_REQUESTS) throw new Error(`Not a script: ${script}`);
    return loadScript(script, requestNumber + 1);
  });
  if (requestNumber === MAX_REQUESTS) return loading;
  return new Promise((resolve, reject) => {
    let isLate = false;
    const timer = setTimeout(() => {
      isLate = true;
      loadScript(script, requestNumber + 1).then(resolve, reject);
    }, retryDelay());
    // Once this request is late, its error is ignored: the next request may still succeed.
    loading.then(resolve, (error) => isLate || reject(error)).finally(() => clearTimeout(timer));
  });
}

/** A promise for each script that is loading or has loaded. Several modules can need the same script. */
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
 * The browser build lists the scripts that contain a module and its dependencies (see tools/splitScripts.mjs).
 * Elsewhere the module is already there, or the bundler's own loader fetches it.
 */
function asyncRequire(id, paths, name) {
  const scripts = globalThis.laterScripts?.[id];
  if (!scripts) return importModule(id, paths, name);
  // Without paths, the bundler's loader does not load the scripts again.
  return Promise.all(scripts.map(loadOnce)).then(() => importModule(id, null, name));
}

// The bundler also calls functions that are properties of its loader, such as `prefetch`.
module.exports = Object.assign(asyncRequire, importModule);

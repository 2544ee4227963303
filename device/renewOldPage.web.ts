/** While an update goes from server to server, a page that was reloaded just now would only be reloaded on and on. */
const PAUSE_MS = 60_000;

const scriptsOf = (page: Document) =>
  [...page.querySelectorAll('script[src][defer]')].map((script) => script.getAttribute('src'));

function isJustReloaded() {
  const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return opening?.type === 'reload' && performance.now() < PAUSE_MS;
}

/** After an update, the server may lack the scripts of a page opened before it: only a new page can go on. */
export async function renewOldPage(mayGo: () => boolean) {
  const newPage = await fetch('/', { cache: 'no-cache' })
    .then((reply) => (reply.ok ? reply.text() : ''))
    .catch(() => '');
  const newScripts = scriptsOf(new DOMParser().parseFromString(newPage, 'text/html'));
  // A page without scripts is not the app's, but that of a server under repair.
  const isOld = newScripts.length > 0 && scriptsOf(document).some((script) => !newScripts.includes(script));
  if (isOld && !isJustReloaded() && mayGo()) window.location.reload();
}

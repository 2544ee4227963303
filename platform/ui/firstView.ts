// The app first shows the login or the lobby's battles. Whatever else it needs is loaded after this first view, because
// it would delay the view on a slow device.

const MAX_WAIT_MS = 2_000;

let resolveFirstView = () => {};
const firstViewShown = new Promise<void>((resolve) => {
  resolveFirstView = resolve;
});
let hasTimeLimit = false;

/** Reports that the first view is rendered. The device paints it between the frame callback and the timer. */
export const markFirstViewShown = () => requestAnimationFrame(() => setTimeout(resolveFirstView));

/** Resolves after the first view, or at the latest `MAX_WAIT_MS` after the first call. */
export function afterFirstView(): Promise<void> {
  if (!hasTimeLimit) setTimeout(resolveFirstView, MAX_WAIT_MS);
  hasTimeLimit = true;
  return firstViewShown;
}

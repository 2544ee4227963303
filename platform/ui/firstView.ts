const MAX_WAIT_MS = 2_000;

let resolveShown = () => {};
const shown = new Promise<void>((resolve) => {
  resolveShown = resolve;
});
let isAwaited = false;

/** Reports that the player will see the login or the battles in a moment. `afterFirstView` waits for this. */
export const markFirstViewShown = () => requestAnimationFrame(() => setTimeout(resolveShown));

/**
 * Resolves after the first view, or `MAX_WAIT_MS` after the first call. Load other content only then, or it would delay
 * the first view on a slow device.
 */
export function afterFirstView(): Promise<void> {
  if (!isAwaited) setTimeout(resolveShown, MAX_WAIT_MS);
  isAwaited = true;
  return shown;
}

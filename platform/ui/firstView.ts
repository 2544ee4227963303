const PATIENCE_MS = 2_000;

let tell = () => {};
const shown = new Promise<void>((resolve) => {
  tell = resolve;
});
let isAwaited = false;

/** What the player opens the app for is there, the login or the battles, and can be seen in a moment. */
export const firstViewDrawn = () => requestAnimationFrame(() => setTimeout(tell));

/** For whatever stands beside it: to load that earlier would keep a slow phone from the first view itself. */
export function afterFirstView(): Promise<void> {
  if (!isAwaited) setTimeout(tell, PATIENCE_MS);
  isAwaited = true;
  return shown;
}

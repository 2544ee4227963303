/**
 * For views that browsers show over the app, outside of it. Until the returned function is called, the keyboard and
 * screen readers can't reach the app. Then it gets the focus back.
 */
export function coverApp(): () => void {
  const focused = document.activeElement;
  const covered = [...document.body.children].filter((view): view is HTMLElement => !view.matches('[inert]'));
  for (const view of covered) view.inert = true;
  return () => {
    for (const view of covered) view.inert = false;
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  };
}

import type { NameWindow } from './nameWindow.types';

export const nameWindow: NameWindow = (window) => {
  const dialog = window as Element | null;
  if (!dialog) return;
  const name = () => {
    const heading = dialog.querySelector('h1, h2, [role=heading]')?.textContent;
    if (heading) dialog.setAttribute('aria-label', heading);
  };
  name();
  // What it says may come later, or change.
  const observer = new MutationObserver(name);
  observer.observe(dialog, { childList: true, subtree: true });
  return () => observer.disconnect();
};

import type { NameWindow } from './nameWindow.types';

export const nameWindow: NameWindow = (window) => {
  const dialog = window as Element | null;
  if (!dialog) return;
  const name = () => {
    const heading = dialog.querySelector('h1, h2, [role=heading]');
    const text = heading?.getAttribute('aria-label') || heading?.textContent;
    if (text) dialog.setAttribute('aria-label', text);
  };
  name();
  // What it says may come later, or change.
  const observer = new MutationObserver(name);
  observer.observe(dialog, { childList: true, subtree: true });
  return () => observer.disconnect();
};

import type { LabelPopup } from './labelPopup.types';

/** For the `ref` of a popup: labels it with its heading, which screen readers then announce when it opens. */
export const labelPopup: LabelPopup = (popup) => {
  const dialog = popup as Element | null;
  if (!dialog) return;
  const updateLabel = () => {
    const heading = dialog.querySelector('h1, h2, [role=heading]');
    const text = heading?.getAttribute('aria-label') || heading?.textContent;
    if (text) dialog.setAttribute('aria-label', text);
  };
  updateLabel();
  // The heading may appear later, or be replaced.
  const observer = new MutationObserver(updateLabel);
  observer.observe(dialog, { childList: true, subtree: true });
  return () => observer.disconnect();
};

import type { LabelPopup } from './labelPopup.types';

/** A text that isn't part of a button or another choice. */
const TEXT = '[dir]:not(button *, [role=radio] *, [role=tab] *)';

/** For the `ref` of a popup: labels it with its heading or first text, which screen readers read when it opens. */
export const labelPopup: LabelPopup = (popup) => {
  const dialog = popup as Element | null;
  if (!dialog) return;
  const updateLabel = () => {
    const title = dialog.querySelector('h1, h2, [role=heading]') ?? dialog.querySelector(TEXT);
    const text = title?.getAttribute('aria-label') || title?.textContent;
    if (text) dialog.setAttribute('aria-label', text);
  };
  updateLabel();
  // The heading may appear later, or be replaced.
  const observer = new MutationObserver(updateLabel);
  observer.observe(dialog, { childList: true, subtree: true });
  return () => observer.disconnect();
};

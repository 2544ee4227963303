import type { LabelPopup } from './labelPopup.types';

/** What names a popup without a heading: a text that isn't part of a choice, the list of choices, or a video. */
const TEXT = '[dir]:not(button *, [role=radio] *, [role=tab] *), [role=radiogroup][aria-label], iframe';

/** Lets screen readers read the label first: `Modal` moves the focus to the first element that can have it. */
function focusWhenOpened(dialog: HTMLElement) {
  // A field may have taken the focus already.
  if (dialog.contains(document.activeElement)) return;
  dialog.tabIndex = -1;
  dialog.style.outline = 'none';
  const release = () => dialog.removeAttribute('tabindex');
  dialog.addEventListener('blur', release);
  // If a click gave it the focus again, the arrow keys wouldn't scroll what was clicked.
  dialog.addEventListener('mousedown', release);
}

/** `Modal` would also give the focus to these: backdrops, and guards against taps. */
const COVERS = 'div[tabindex="-1"]:not([role])';

/** For the `ref` of a popup: labels it with its heading or first text, which screen readers read when it opens. */
export const labelPopup: LabelPopup = (popup) => {
  const dialog = popup as HTMLElement | null;
  if (!dialog) return;
  focusWhenOpened(dialog);
  const update = () => {
    for (const cover of dialog.querySelectorAll(COVERS)) cover.removeAttribute('tabindex');
    const title = dialog.querySelector('h1, h2, [role=heading]') ?? dialog.querySelector(TEXT);
    const text = title?.getAttribute('aria-label') || title?.textContent || title?.getAttribute('title');
    if (text) dialog.setAttribute('aria-label', text);
  };
  update();
  // The heading may appear later, or be replaced.
  const observer = new MutationObserver(update);
  observer.observe(dialog, { childList: true, subtree: true });
  return () => observer.disconnect();
};

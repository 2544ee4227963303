import type { AddToPageAddress, ShowPageAddress } from './pageAddress.types';

/** The address with which the app was opened. */
export const initialUrl: string = window.location.href;

let shown: string | undefined;

export const showPageAddress: ShowPageAddress = (path) => {
  shown = path;
  // Browsers are slow at this, and at the start the address is already right.
  if (path === window.location.pathname + window.location.search) return;
  window.history.replaceState(window.history.state, '', path);
};

export const addToPageAddress: AddToPageAddress = (parameters) =>
  showPageAddress(`${window.location.pathname}?${new URLSearchParams(parameters)}`);

/** Called after the back key, which leaves the page's history entry for a moment: the address may have changed. */
export function restorePageAddress() {
  if (shown !== undefined) showPageAddress(shown);
}

import type { AddToPageAddress, ShowPageAddress } from './pageAddress.types';

/** The address by which the app was opened. */
export const openingPage: string = window.location.href;

let shown: string | undefined;

export const showPageAddress: ShowPageAddress = (path) => {
  shown = path;
  // Browsers are slow at this, and the app opens where it is already.
  if (path === window.location.pathname + window.location.search) return;
  window.history.replaceState(window.history.state, '', path);
};

export const addToPageAddress: AddToPageAddress = (facts) =>
  showPageAddress(`${window.location.pathname}?${new URLSearchParams(facts)}`);

/** After a press of the back key, which leaves the page's entry for a moment: the address may have changed in it. */
export function repeatPageAddress() {
  if (shown !== undefined) showPageAddress(shown);
}

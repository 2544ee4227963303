import type { SetAddressParameters, ShowPageAddress } from './pageAddress.types';

/** The address with which the app was opened. */
export const initialUrl: string = window.location.href;

/** The path that the address bar should show. */
let currentPath: string | undefined;

export const showPageAddress: ShowPageAddress = (path) => {
  currentPath = path;
  // Changing the address is slow, and at the start it is already right.
  if (path === window.location.pathname + window.location.search) return;
  window.history.replaceState(window.history.state, '', path);
};

export const setAddressParameters: SetAddressParameters = (parameters) =>
  showPageAddress(`${window.location.pathname}?${new URLSearchParams(parameters)}`);

/** Called after the back key, which briefly moves the browser to another entry, perhaps with an older address. */
export function restorePageAddress() {
  if (currentPath !== undefined) showPageAddress(currentPath);
}

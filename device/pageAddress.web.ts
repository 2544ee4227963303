import type { ShowPageAddress } from './pageAddress.types';

export const showPageAddress: ShowPageAddress = (path) => window.history.replaceState(window.history.state, '', path);

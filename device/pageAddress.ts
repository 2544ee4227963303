import type { SetAddressParameters, ShowPageAddress } from './pageAddress.types';

// Phones have no address bar. See pageAddress.web.ts for browsers.

export const initialUrl = '';

export const showPageAddress: ShowPageAddress = () => {};

export const setAddressParameters: SetAddressParameters = () => {};

import type { ShowPageAddress } from './pageAddress.types';

export const showPageAddress: ShowPageAddress = () => {};

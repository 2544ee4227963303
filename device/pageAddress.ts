import type { AddToPageAddress, ShowPageAddress } from './pageAddress.types';

export const openingPage = '';

export const showPageAddress: ShowPageAddress = () => {};

export const addToPageAddress: AddToPageAddress = () => {};

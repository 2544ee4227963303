import type { AddToPageAddress, ShowPageAddress } from './pageAddress.types';

export const initialUrl = '';

export const showPageAddress: ShowPageAddress = () => {};

export const addToPageAddress: AddToPageAddress = () => {};

import type { FormFile } from './formFile.types';

/** React Native reads the file itself when the form is sent. */
export const formFile: FormFile = async (file) => file as unknown as Blob;

import type { FormFile } from './formFile.types';

/** On phones, React Native accepts the description of a file, and reads the file when the form is sent. */
export const formFile: FormFile = async (file) => file as unknown as Blob;

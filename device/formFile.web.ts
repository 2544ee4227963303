import type { FormFile } from './formFile.types';

export const formFile: FormFile = async ({ uri, name, type }) => {
  const response = await fetch(uri);
  return new File([await response.blob()], name, { type });
};

import type { FormFile } from './formFile.types';

export const formFile: FormFile = async ({ uri, name, type }) => {
  // The address is a `blob:` or `data:` address, so this loads nothing from the network.
  const response = await fetch(uri);
  return new File([await response.blob()], name, { type });
};

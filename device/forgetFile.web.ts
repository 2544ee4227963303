import type { ForgetFile } from './forgetFile.types';

export const forgetFile: ForgetFile = (uri) => URL.revokeObjectURL(uri);

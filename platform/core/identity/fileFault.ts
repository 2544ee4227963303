import { SUPPORTED_FILES } from './addressDocuments';
import type { DocumentDetails } from './documentPickers';

export const MOST_MIB = 10;

/** Why a paper cannot be sent; undefined when it can. */
export function fileFault({ type, size }: DocumentDetails): 'unsupported' | 'tooLarge' | undefined {
  if (!SUPPORTED_FILES.includes(type.split('/')[1]?.toLowerCase() ?? '')) return 'unsupported';
  return size > MOST_MIB * 1024 * 1024 ? 'tooLarge' : undefined;
}

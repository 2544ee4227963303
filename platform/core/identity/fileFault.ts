import { MOST_FILE_MIB } from '@/protocol/MOST_FILE_MIB';
import { SUPPORTED_FILES } from './addressDocuments';
import type { DocumentDetails } from './documentPickers';

/** Why a paper cannot be sent; undefined when it can. */
export function fileFault({ type, size }: DocumentDetails): 'unsupported' | 'tooLarge' | undefined {
  if (!SUPPORTED_FILES.includes(type.split('/')[1]?.toLowerCase() ?? '')) return 'unsupported';
  return size > MOST_FILE_MIB * 1024 * 1024 ? 'tooLarge' : undefined;
}

import { MAX_FILE_MIB } from '@/protocol/MAX_FILE_MIB';
import { SUPPORTED_FILES } from './addressDocuments';
import type { DocumentDetails } from './documentPickers';

/** Returns why a document cannot be sent, or undefined if it can. */
export function fileError({ type, size }: DocumentDetails): 'unsupported' | 'tooLarge' | undefined {
  if (!SUPPORTED_FILES.includes(type.split('/')[1]?.toLowerCase() ?? '')) return 'unsupported';
  return size > MAX_FILE_MIB * 1024 * 1024 ? 'tooLarge' : undefined;
}

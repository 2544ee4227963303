import { SUPPORTED_FILES } from '@/platform/core/identity/addressDocuments';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';

const MOST_BYTES = 10 * 1024 * 1024;
const UNSUPPORTED = 'We do not support this file format, please read the guidelines and upload again.';
const TOO_LARGE = 'Uploaded file size exceeds 10MB, upload a smaller file and try again.';

/** Why a file cannot be sent: what the player reads, and what the reports call it. */
export function fileRefusal({ type, size }: DocumentDetails): [message: string, reason: string] | undefined {
  const subtype = type.split('/')[1]?.toLowerCase() ?? '';
  if (!SUPPORTED_FILES.includes(subtype)) return [UNSUPPORTED, 'Unsupported File Format'];
  return size > MOST_BYTES ? [TOO_LARGE, 'File Size Exceeded'] : undefined;
}

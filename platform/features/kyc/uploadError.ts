import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { fileError } from '@/platform/core/identity/fileError';
import { MAX_FILE_MIB } from '@/protocol/MAX_FILE_MIB';

/** The message for the player, and the reason for analytics. */
const ERRORS: Record<NonNullable<ReturnType<typeof fileError>>, [message: string, reason: string]> = {
  unsupported: [
    'We do not support this file format, please read the guidelines and upload again.',
    'Unsupported File Format',
  ],
  tooLarge: [
    `Uploaded file size exceeds ${MAX_FILE_MIB}MB, upload a smaller file and try again.`,
    'File Size Exceeded',
  ],
};

/** Returns why a file can't be uploaded as a PAN card, or undefined if it can. */
export function uploadError(document: DocumentDetails) {
  const error = fileError(document);
  return error && ERRORS[error];
}

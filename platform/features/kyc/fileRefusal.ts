import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { fileFault } from '@/platform/core/identity/fileFault';
import { MOST_FILE_MIB } from '@/protocol/MOST_FILE_MIB';

/** What the player reads, and what the reports call it. */
const REFUSALS: Record<NonNullable<ReturnType<typeof fileFault>>, [message: string, reason: string]> = {
  unsupported: [
    'We do not support this file format, please read the guidelines and upload again.',
    'Unsupported File Format',
  ],
  tooLarge: [
    `Uploaded file size exceeds ${MOST_FILE_MIB}MB, upload a smaller file and try again.`,
    'File Size Exceeded',
  ],
};

/** Why a file cannot be sent; undefined when it can. */
export function fileRefusal(document: DocumentDetails) {
  const fault = fileFault(document);
  return fault && REFUSALS[fault];
}

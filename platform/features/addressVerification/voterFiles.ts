import { SUPPORTED_FILES } from '@/platform/core/identity/addressDocuments';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';

const text = textsOf('addressVerification');

const MOST_MIB = 10;
const MIB = 1024 * 1024;

/** Why a file cannot be sent; undefined when it can. */
export function fileProblem({ type, size }: DocumentDetails): { text: string; isTooLarge?: boolean } | undefined {
  if (!SUPPORTED_FILES.includes(type.split('/')[1]?.toLowerCase() ?? '')) return { text: text('unsupported') };
  return size > MOST_MIB * MIB
    ? { text: stringFormatting(text('fileLimit'), [MOST_MIB]), isTooLarge: true }
    : undefined;
}

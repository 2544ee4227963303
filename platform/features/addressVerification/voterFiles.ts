import type { PickedFile } from '@/device/pickers';
import { SUPPORTED_FILES } from '@/platform/core/identity/addressDocuments';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';

const text = textsOf('addressVerification');

const MOST_MIB = 10;
const MIB = 1024 * 1024;

/** "jpeg", "pdf"; a file without a media type goes by the ending of its name. */
export const kindOf = ({ mimeType, name }: PickedFile): string =>
  (mimeType.split('/')[1] ?? /\.(\w+)$/.exec(name)?.[1] ?? '').toLowerCase();

export const isPicture = (file: PickedFile): boolean => !['doc', 'pdf'].includes(kindOf(file));

/** Why a file cannot be sent; undefined when it can. */
export function fileProblem(file: PickedFile): { text: string; isTooLarge?: boolean } | undefined {
  if (!SUPPORTED_FILES.includes(kindOf(file))) return { text: text('unsupported') };
  if (file.sizeBytes > MOST_MIB * MIB) {
    return { text: stringFormatting(text('fileLimit'), [MOST_MIB]), isTooLarge: true };
  }
  return undefined;
}

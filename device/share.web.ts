import { copyText } from './clipboard';
import type { SharedContent, ShareResult } from './share.types';

/** Opens the browser's share dialog. A browser without one copies the text to the clipboard. */
export async function share({ text, title }: SharedContent): Promise<ShareResult> {
  if (navigator.share) {
    return navigator.share({ text, title }).then(
      () => 'shared' as const,
      // "InvalidStateError": the dialog is open already, after a double tap.
      ({ name }: Error) => (['AbortError', 'InvalidStateError'].includes(name) ? 'dismissed' : 'failed'),
    );
  }
  return (await copyText(text)) ? 'copied' : 'failed';
}

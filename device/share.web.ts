import { copyText } from './clipboard';
import type { Shared, ShareResult } from './share.types';

export async function share({ text, url }: Shared): Promise<ShareResult> {
  if (navigator.share) {
    return navigator.share({ text, url }).then(
      () => 'shared' as const,
      (error: Error) => (error.name === 'AbortError' ? 'dismissed' : 'failed'),
    );
  }
  const message = url && !text.includes(url) ? `${text} ${url}` : text;
  return (await copyText(message)) ? 'copied' : 'failed';
}

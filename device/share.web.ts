import { copyText } from './clipboard';
import type { Shared, ShareResult } from './share.types';

export async function share({ text, url, title }: Shared): Promise<ShareResult> {
  if (navigator.share) {
    return navigator.share({ text, url, title }).then(
      () => 'shared' as const,
      (error: Error) => (error.name === 'AbortError' ? 'dismissed' : 'failed'),
    );
  }
  const message = url && !text.includes(url) ? `${text} ${url}` : text;
  return (await copyText(message)) ? 'copied' : 'failed';
}

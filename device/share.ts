import { Share } from 'react-native';
import type { Shared, ShareResult } from './share.types';

export async function share({ text, url, title, picture }: Shared): Promise<ShareResult> {
  const message = url && !text.includes(url) ? `${text} ${url}` : text;
  const result = await Share.share({ message, title, ...(picture && { url: picture }) }).catch(() => undefined);
  if (!result) return 'failed';
  return result.action === Share.dismissedAction ? 'dismissed' : 'shared';
}

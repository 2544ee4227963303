import { Share } from 'react-native';
import type { Shared, ShareResult } from './share.types';

export async function share({ text, url }: Shared): Promise<ShareResult> {
  const message = url && !text.includes(url) ? `${text} ${url}` : text;
  const result = await Share.share({ message }).catch(() => undefined);
  if (!result) return 'failed';
  return result.action === Share.dismissedAction ? 'dismissed' : 'shared';
}

import { useSelector } from 'react-redux';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import type { RootState } from '@/src/core/store';
import type { EmojiRecord } from './EmojiRecord';

/** Returns the URL of the picture on a player's emoji button, or undefined until the emojis are loaded. */
export function useEmojiButtonPicture(isUser: boolean): string | undefined {
  const catalogue = useSelector(({ assetStore }: RootState) => assetStore.EMOJI);
  // The button shows the picture of one emoji, which the remote configuration chooses.
  const { primarySelfMojiId = '', primaryThrowableId = '' } = ConfigUtils.getEmojiFtuxConfig();
  if (!(catalogue instanceof Map)) return undefined;
  const emoji: EmojiRecord | undefined = catalogue.get(isUser ? primarySelfMojiId : primaryThrowableId);
  return emoji?.preview.uri;
}

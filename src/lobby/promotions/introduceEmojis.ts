import { lottieUrl } from '@/src/animations/lottieUrl';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { lobbyImages } from '@/src/images/lobbyImages';
import { FtuxHandler } from '../FtuxHandler';

/** Tells new players once that they can send emojis. */
export function introduceEmojis() {
  if (!ConfigUtils.isEmojiEnabled()) return;
  const { emojiFtuxModalBackground: imageSource } = lobbyImages;
  const show = () => updateDialogAction('FTUX_MODAL', { imageSource, lottieSource: lottieUrl.emojiModalFtuxLottie });
  void FtuxHandler.requestAction('EMOJI', show);
}

import { lottieUrl } from '@/src/animations/lottieUrl';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { store } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { FtuxHandler } from '../FtuxHandler';

const isOtherDialogOpen = () => store.getState().modal.name !== 'NONE';

/** Tells new players once that they can send emojis. */
export function introduceEmojis() {
  if (isOtherDialogOpen() || !ConfigUtils.isEmojiEnabled()) return;
  const { emojiFtuxModalBackground: imageSource } = lobbyImages;
  const show = () => updateDialogAction('FTUX_MODAL', { imageSource, lottieSource: lottieUrl.emojiModalFtuxLottie });
  void FtuxHandler.requestAction('EMOJI', show);
}

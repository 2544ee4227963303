import { type DialogProps, normalize, Sheet } from '@/platform';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { MATCH_MAKING } from '@/src/ui/texts/MATCH_MAKING';
import { cleanAndResetToHome } from '../cleanAndResetToHome';

const PICTURE_SIZE = normalize(140);

/** Shown when no opponent was found. The search behind it has ended, so the player cannot return to it. */
export function SearchTimeout({ data: { onRetry } }: DialogProps<{ onRetry: () => void }>) {
  const exit = () => {
    updateDialogAction('NONE');
    cleanAndResetToHome();
  };
  return (
    <Sheet
      ignoresTap
      picture={<Image source={lobbyImages.swordShield} width={PICTURE_SIZE} height={PICTURE_SIZE} />}
      title={MATCH_MAKING.timeOut.title}
      text={MATCH_MAKING.timeOut.desc}
      main={{ title: 'Exit', onPress: exit, isWhite: true }}
      second={{ title: 'Retry', onPress: onRetry }}
      onClose={exit}
    />
  );
}

import { type DialogProps, normalize, Sheet } from '@/platform';
import { vevoAppConfigDefaults } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { cleanAndResetToHome } from '../cleanAndResetToHome';

const PICTURE_SIZE = normalize(140);

/** A contest has found nobody. Its search has no other way out than this one. */
export function ContestSearchTimeout({ data: { isInstant } }: DialogProps<{ isInstant: boolean }>) {
  const kind = isInstant ? 'instant' : 'pooling';
  const { title, desc } = {
    ...vevoAppConfigDefaults.searchTimeout[kind],
    ...gameLobbyVariables.RemoteConfig?.searchTimeout?.[kind],
  };
  const exit = () => {
    updateDialogAction('NONE');
    cleanAndResetToHome();
  };
  return (
    <Sheet
      ignoresTap
      picture={<Image source={lobbyImages.swordShield} width={PICTURE_SIZE} height={PICTURE_SIZE} />}
      title={title}
      text={desc}
      main={{ title: 'Go to lobby', onPress: exit }}
      onClose={exit}
    />
  );
}

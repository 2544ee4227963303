import { type DialogProps, normalize, Sheet } from '@/platform';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { LOBBY } from '@/src/ui/texts/LOBBY';
import { MATCH_MAKING_ACTIONS } from '../state/gameSearch';

const PICTURE_SIZE = normalize(70);

/** Asks the player to confirm that they want to cancel the search. `useSearch` then leaves it. */
export function CancelSearch({ onClose }: DialogProps) {
  const cancel = () => {
    sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH);
    updateDialogAction('NONE');
  };
  return (
    <Sheet
      picture={<Image source={lobbyImages.cancelSearch} width={PICTURE_SIZE} height={PICTURE_SIZE} />}
      title={LOBBY.cancelSearch}
      main={{ title: DEFAULT.cancel, onPress: cancel, isWhite: true }}
      second={{ title: LOBBY.keepSearching, onPress: onClose }}
      onClose={onClose}
    />
  );
}

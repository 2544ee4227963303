import { normalize } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { GAME_TABLE_MODAL, type GameTableModal } from '@/src/core/dialogs/gameTableModal';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { MixpanelEvents } from '../../events';

interface IconContainerProps {
  image: ImageSource;
  label: string;
  /** The dialog that the button opens. */
  type: GameTableModal;
  onPress: (type: GameTableModal) => void;
}

/** A round button at the top of the table. */
export function IconContainer({ image, label, type, onPress }: IconContainerProps) {
  const press = () => {
    if (type === GAME_TABLE_MODAL.FORFEIT) {
      mixpanelEvent(MixpanelEvents.GAME_BOARD_CROSS_CLICKED, { matchId: gameTableVariables.BattleId });
    }
    onPress(type);
  };
  return (
    <TouchableView aria-label={label} hitSlop={HIT_SLOP} onPress={press}>
      <Image source={image} width={SIZE} height={SIZE} />
    </TouchableView>
  );
}

const SIZE = normalize(36);
const HIT_SLOP = { bottom: 8, left: 8, right: 8, top: 8 } as const;

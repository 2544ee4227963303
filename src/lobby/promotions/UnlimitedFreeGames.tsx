// Only used in the gallery.

import type { DialogProps } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Button } from '@/src/ui/Button';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { BattleIntroduction } from '../contest/BattleIntroduction';

export interface FreeGamesInfo {
  /** Called when the player taps the button, which doesn't close the dialog. */
  onPlay: () => void;
  /** How many free battles the player has left today. 0 disables the button; undefined, for unknown, doesn't. */
  freeBattlesRemaining?: number;
}

const POINTS = [
  { title: 'Play For Free', desc: 'Play the battle for 0 Buy-in' },
  { title: 'Win Discount Credits', desc: 'Use them to play more cash games.' },
];

/** Introduces the free battles that pay their prizes in discount credits. */
export function UnlimitedFreeGames({ data: { onPlay, freeBattlesRemaining }, onClose }: DialogProps<FreeGamesInfo>) {
  const isUsedUp = freeBattlesRemaining === 0;
  return (
    <BattleIntroduction
      assetSource={lobbyImages.dcIcon}
      header="Free Discount Credit Battles"
      points={POINTS}
      onClose={onClose}
    >
      <Button
        fullWidth
        type={isUsedUp ? 'OPAQUE' : 'GREEN'}
        text={isUsedUp ? DEFAULT.noFreeDCbattleLeft : DEFAULT.playNow}
        fontSize={16}
        height={48}
        disabled={isUsedUp}
        onPress={onPlay}
      />
    </BattleIntroduction>
  );
}

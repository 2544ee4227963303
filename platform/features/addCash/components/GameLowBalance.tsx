import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { trackOpenedFromLowBalance } from '../events';
import { openAddCash } from '../openAddCash';

/** Shown when the player's balance does not cover a game or a tournament. */
export function GameLowBalance({ data, onClose }: DialogProps<{ isTournament?: boolean }>) {
  const what = data.isTournament ? 'tournament' : 'game';
  const addCash = () => {
    onClose();
    trackOpenedFromLowBalance();
    openAddCash({ src: 'CASUAL_GAME_INSUFFICIENT_BALANCE', from_screen: 'LOW_BALANCE_POPUP' });
  };
  return (
    <Sheet
      title={`Insufficient balance for ${what}`}
      text={`Please add sufficient amount from your wallet to join the ${what}`}
      main={{ title: 'Add cash', onPress: addCash }}
      onClose={onClose}
    />
  );
}

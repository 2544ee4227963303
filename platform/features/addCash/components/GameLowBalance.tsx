import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { trackOpenedFromLowBalance } from '../events';
import { openAddCash } from '../openAddCash';

/** Currently unused, as the lobby opens `LOW_BALANCE`. Says that the balance does not cover a game or tournament. */
export function GameLowBalance({ data, onClose }: DialogProps<{ isTournament?: boolean }>) {
  const activity = data.isTournament ? 'tournament' : 'game';
  const addCash = () => {
    onClose();
    trackOpenedFromLowBalance();
    openAddCash({ src: 'CASUAL_GAME_INSUFFICIENT_BALANCE', from_screen: 'LOW_BALANCE_POPUP' });
  };
  return (
    <Sheet
      title={`Insufficient balance for ${activity}`}
      text={`Please add sufficient amount from your wallet to join the ${activity}`}
      main={{ title: 'Add cash', onPress: addCash }}
      onClose={onClose}
    />
  );
}

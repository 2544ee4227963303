import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePassedFocus } from '@/device/screenReader';
import { useShallowSelector } from '@/src/core/store';
import type { GameTableState } from '@/src/gameTable/engine/GameTableState';
import { TouchableView } from '@/src/ui/TouchableView';
import { pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { cornerOfCell, playArea } from '../boardFrame';
import { OWN_DIE_ID } from '../dice/OWN_DIE_ID';
import { ROUTES } from '../pawns/pawnPathMap';
import { canPick } from '../pawns/usePawn';
import { Z_LEVELS } from '../zLevels';

/** Invisible buttons for keyboards and screen readers. `TouchableGameBoard`, a layer above, handles touches. */
export function PawnButtons({ onPick }: { onPick: (id: string) => void }) {
  const cells = useShallowSelector(({ gameTable }) => cellsToPick(gameTable));
  // Render the buttons after the die, because they would delay its roll.
  const isDieDrawn = useDeferredValue(true, false);
  const ref = usePassedFocus<View>(OWN_DIE_ID);
  if (!isDieDrawn) return null;
  const size = gameTableVariables.CellWidth;
  return (
    <View ref={ref} style={[playArea(), styles.buttons]}>
      {Object.entries(cells).map(([id, cell]) => {
        const { x: left, y: top } = cornerOfCell(cell);
        return (
          <TouchableView
            key={id}
            aria-label={labelAt(cell)}
            style={[styles.button, { height: size, left, top, width: size }]}
            onPress={() => onPick(id)}
          />
        );
      })}
    </View>
  );
}

/** Returns the cells, as they appear on the screen, of the pawns that the player can pick. */
const cellsToPick = (table: GameTableState): Record<string, number> =>
  Object.fromEntries(
    Object.entries(table.pawns)
      .filter(([id]) => canPick(table, id))
      .map(([id, { positionId }]) => [id, pawnIdConversonAccordingToUser(table.homeColor, positionId)]),
  );

function labelAt(cell: number): string {
  // The first route is that of the bottom left seat, where the player of this device always sits.
  const [ownRoute = []] = ROUTES;
  const steps = ownRoute.length - 1 - ownRoute.indexOf(cell);
  return `Pawn, ${steps} ${steps === 1 ? 'step' : 'steps'} from home`;
}

const styles = StyleSheet.create({
  buttons: { zIndex: Z_LEVELS.pawnPressArea },
  button: { position: 'absolute' },
});

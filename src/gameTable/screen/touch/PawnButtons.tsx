import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShallowSelector } from '@/src/core/store';
import type { GameTableState } from '@/src/gameTable/engine/GameTableState';
import { TouchableView } from '@/src/ui/TouchableView';
import { pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { cornerOfCell, playArea } from '../boardFrame';
import { ROUTES } from '../pawns/pawnPathMap';
import { canPick } from '../pawns/usePawn';
import { Z_LEVELS } from '../zLevels';

/** For keyboards and screen readers only: the layer above takes the touches. */
export function PawnButtons({ onPick }: { onPick: (id: string) => void }) {
  const cells = useShallowSelector(({ gameTable }) => cellsToPick(gameTable));
  // Mounting them immediately would delay the rolling die.
  const isDieDrawn = useDeferredValue(true, false);
  if (!isDieDrawn) return null;
  const size = gameTableVariables.CellWidth;
  return (
    <View style={[playArea(), styles.buttons]}>
      {Object.entries(cells).map(([id, cell]) => {
        const { x: left, y: top } = cornerOfCell(cell);
        return (
          <TouchableView
            key={id}
            aria-label={nameAt(cell)}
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

/** On the screen, the player's own pawns always take the first route. */
function nameAt(cell: number): string {
  const [route = []] = ROUTES;
  const steps = route.length - 1 - route.indexOf(cell);
  return `Pawn, ${steps} ${steps === 1 ? 'step' : 'steps'} from home`;
}

const styles = StyleSheet.create({
  buttons: { zIndex: Z_LEVELS.pawnPressArea },
  button: { position: 'absolute' },
});

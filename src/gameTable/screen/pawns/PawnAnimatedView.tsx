import { useDeferredValue } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { TravellingView } from '@/device/TravellingView';
import { normalize } from '@/platform';
import type { RootState } from '@/src/core/store';
import { pawnImageImports } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { cornerOfCell } from '../boardFrame';
import { PawnImage } from './PawnImage';
import { WALKING_PAWN_Z, zIndexOfPawns } from './pawnLayout';
import { setPawnImage } from './setPawnImage';
import { canPick, usePawn } from './usePawn';
import { usePawnAppearance } from './usePawnAppearance';
import { usePawnWalk } from './usePawnWalk';

interface PawnAnimatedViewProps {
  id: string;
  /** Whether the pawn keeps its size and marks while it walks, and leaves no trail. For phones with slow rendering. */
  isPlain: boolean;
}

/** A pawn on the board, at rest or walking from cell to cell. */
export function PawnAnimatedView({ id, isPlain }: PawnAnimatedViewProps) {
  const pawn = usePawn(id);
  const { walk, landings, onArrival } = usePawnWalk(pawn, isPlain);
  // Pawns that are not plain walk at full size and without marks, and get a new appearance when they land.
  const isBare = Boolean(walk) && !isPlain;
  const appearance = usePawnAppearance(pawn, isPlain ? NEVER_RESET : landings, isBare);

  // Deferred until the die has been rendered, since the pawn's stacking order can wait.
  const isPickable = useDeferredValue(useSelector(({ gameTable }: RootState) => canPick(gameTable, id)));

  const { x, y } = cornerOfCell(pawn.cell);
  const zIndex = walk ? WALKING_PAWN_Z : zIndexOfPawns(y, pawn.colourOrder, isPickable);
  const size = gameTableVariables.CellWidth;
  const place = { height: size, transform: [{ translateX: x }, { translateY: y }], width: size, zIndex };
  return (
    <>
      {/* The trail behind a walking pawn. Always mounted, since mounting it would delay the pawn's start. */}
      {!isPlain && (
        <TravellingView journey={walk?.motion.trail} style={styles.trail}>
          <Image
            source={pawnImageImports.hopTrail}
            width={TRAIL_SIZE}
            height={TRAIL_SIZE}
            tintColor={setPawnImage(id).trailColour}
          />
        </TravellingView>
      )}
      <TravellingView
        testID={`pawn ${id}`}
        journey={walk?.motion.pawn}
        onArrival={onArrival}
        style={[styles.pawn, place]}
      >
        <PawnImage pawn={pawn} appearance={appearance} isBare={isBare} />
      </TravellingView>
    </>
  );
}

const NEVER_RESET = 0;
const TRAIL_SIZE = normalize(16);

const styles = StyleSheet.create({
  // "box-none": where a pawn is hidden, touches must reach the other pawns on its cell.
  pawn: { left: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  trail: { left: normalize(4), opacity: 0, pointerEvents: 'none', position: 'absolute', top: normalize(4), zIndex: 1 },
});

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
import { usePawnLook } from './usePawnLook';
import { usePawnWalk } from './usePawnWalk';

interface PawnAnimatedViewProps {
  id: string;
  /** Looks the same while it walks. */
  isPlain: boolean;
}

/** One pawn, at rest or on its way. */
export function PawnAnimatedView({ id, isPlain }: PawnAnimatedViewProps) {
  const pawn = usePawn(id);
  const { walk, landings, onArrival } = usePawnWalk(pawn);
  const isBare = Boolean(walk) && !isPlain;
  const look = usePawnLook(pawn, isPlain ? 0 : landings, isBare);

  // Its place among its neighbours and its light can wait until the die has been drawn.
  const isPickable = useDeferredValue(useSelector(({ gameTable }: RootState) => canPick(gameTable, id)));

  const { x, y } = cornerOfCell(pawn.cell);
  const zIndex = walk ? WALKING_PAWN_Z : zIndexOfPawns(y, pawn.colourOrder, isPickable);
  const size = gameTableVariables.CellWidth;
  const place = { height: size, transform: [{ translateX: x }, { translateY: y }], width: size, zIndex };
  return (
    <>
      {/* Always there, seen only on its way: to build it would hold up the pawn that sets off. */}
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
        <PawnImage pawn={pawn} look={look} isBare={isBare} />
      </TravellingView>
    </>
  );
}

const TRAIL_SIZE = normalize(16);

const styles = StyleSheet.create({
  // A pawn that is not drawn leaves the touches to those on its cell.
  pawn: { left: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  trail: { left: normalize(4), opacity: 0, pointerEvents: 'none', position: 'absolute', top: normalize(4), zIndex: 1 },
});

import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import type { RootState } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { playArea } from '../boardFrame';
import { Z_LEVELS } from '../zLevels';
import { PawnAnimatedView } from './PawnAnimatedView';
import { ALL_CELLS } from './usePawnAppearance';
import { usesPlainPawns } from './usesPlainPawns';

/** How long new pawns are shown without counts and labels. */
const ARRANGE_AFTER_MS = 1000;

export function GamePawns() {
  const [isPlain] = useState(usesPlainPawns);
  const ids = useSelector(({ gameTable }: RootState) => gameTable.pawnsList);
  useEffect(() => {
    if (!ids.length) return;
    const arrangePawns = () => uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.PAWN_ANIMATION_ENDED, { newCellId: ALL_CELLS });
    const timer = setTimeout(arrangePawns, ARRANGE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [ids]);
  return (
    <View style={[styles.pawns, playArea()]}>
      {ids.map((id) => (
        <PawnAnimatedView key={id} id={id} isPlain={isPlain} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ pawns: { pointerEvents: 'box-none', zIndex: Z_LEVELS.pawns } });

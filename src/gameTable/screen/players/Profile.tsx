import { StyleSheet, View } from 'react-native';
import { HOME_COLOUR } from '@/protocol/tableValues';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { Quadrant } from '../../engine/GameTableState';
import { profileColorOrder } from '../../engine/snapshot';
import { getProfilePositioning } from '../../engine/tableFunctions';
import { GAME_TABLE } from '../../GAME_TABLE';
import { GameProfileCard } from './GameProfileCard';
import { gameTableProfileViewType } from './gameTableProfileViewType';

/** Bottom left, top left, top right, bottom right. */
const SEATS: Quadrant[] = [1, 2, 3, 4];

/** The players' cards in the four corners of the board. The user's own is at the bottom left. */
export function Profile() {
  const { homeColor, quadPlayerMap } = useShallowSelector(({ gameTable }: RootState) => ({
    homeColor: gameTable.homeColor,
    quadPlayerMap: gameTable.quadPlayerMap,
  }));
  if (homeColor === HOME_COLOUR.NULL) return null;
  const places = getProfilePositioning();
  return SEATS.map((quad) => {
    const playerId = quadPlayerMap[quad];
    if (playerId === undefined) return <EmptyProfile key={quad} quad={quad} {...places[quad]} />;
    const quadColor = profileColorOrder[homeColor][quad - 1] ?? homeColor;
    return <GameProfileCard key={quad} quad={quad} quadColor={quadColor} playerId={playerId} {...places[quad]} />;
  });
}

function EmptyProfile({ top, left, quad }: { top: number; left: number; quad: Quadrant }) {
  const { emptyProfile } = gameTableProfileViewType[quad];
  if (!emptyProfile) return null;
  return (
    <View style={[styles.seat, { top, left }]}>
      <View style={[styles.empty, emptyProfile]} />
    </View>
  );
}

const styles = StyleSheet.create({
  seat: {
    alignItems: 'center',
    height: GAME_TABLE.PROFILE_CONTAINER_WIDTH,
    pointerEvents: 'none',
    position: 'absolute',
    width: GAME_TABLE.PROFILE_CONTAINER_WIDTH,
  },
  empty: { backgroundColor: COLORS.Black3 },
});

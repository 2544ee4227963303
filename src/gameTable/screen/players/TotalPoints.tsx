import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { EmptyView } from '@/src/ui/EmptyView';
import { Text } from '@/src/ui/Text';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';
import { type Departure, departureOf } from './seating';
import { TotalPointsAnim } from './TotalPointsAnim';

const DEPARTURE_TEXTS: Record<Departure, string> = { left: 'Player left the game', 'no lives': 'No lives left' };

/** The score on a player's card or, once the player is out of the match, the reason. */
export function TotalPoints({ userHome: seat, playerId }: CardPartProps) {
  const { score, departure } = useShallowSelector(({ gameTable }) => ({
    score: gameTable.players[playerId]?.score ?? 0,
    departure: departureOf(gameTable, playerId),
  }));
  return (
    <View style={[styles.points, gameTableProfileViewType[seat].pointsContainer]}>
      {departure ? <EmptyView isVertical space={50} /> : <TotalPointsAnim totalScore={score} />}
      <Text fontSize={10} style={styles.caption}>
        {departure ? DEPARTURE_TEXTS[departure] : 'Points'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ points: { alignItems: 'center' }, caption: { marginTop: normalize(-10) } });

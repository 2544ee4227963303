import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { HOME_COLOUR } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import type { Quadrant } from '../../engine/GameTableState';
import { GAME_TABLE } from '../../GAME_TABLE';
import { DiceRoll } from '../dice/DiceRoll';
import { MoverText } from './MoverText';
import { PlayerLife } from './PlayerLife';
import { PlayerName } from './PlayerName';
import { PlusPoints } from './PlusPoints';
import { ProfileGradient } from './ProfileGradient';
import { ProfileImage } from './ProfileImage';
import { TotalPoints } from './TotalPoints';

interface GameProfileCardProps {
  top: number;
  left: number;
  quad: Quadrant;
  quadColor: HOME_COLOUR;
  playerId: number;
}

export function GameProfileCard({ top, left, quad, quadColor, playerId }: GameProfileCardProps) {
  const isUser = useSelector(({ gameTable }: RootState) => gameTable.userInfo.playerId === playerId);
  const partProps = { userHome: quad, playerId };
  return (
    <View testID={`card ${playerId}`} style={[styles.card, { top, left }]}>
      <ProfileGradient {...partProps} />
      <PlusPoints {...partProps} />
      <TotalPoints {...partProps} />
      <PlayerName {...partProps} />
      <PlayerLife quad={quad} quadColor={quadColor} playerId={playerId} />
      <ProfileImage {...partProps} />
      {/* The user's own die is below the board. */}
      {!isUser && <DiceRoll {...partProps} />}
      <MoverText {...partProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    height: GAME_TABLE.PROFILE_CONTAINER_WIDTH,
    pointerEvents: 'box-none',
    position: 'absolute',
    width: GAME_TABLE.PROFILE_CONTAINER_WIDTH,
  },
});

import { View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/src/app/store';
import { Text } from '@/src/ui/Text';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

export function TotalPoints({ userHome, playerId }: CardPartProps) {
  const score = useSelector(({ gameTable }: RootState) => gameTable.players[playerId]?.score ?? 0);
  return (
    <View style={gameTableProfileViewType[userHome].pointsContainer}>
      <Text fontSize={40} weight="bold" textAlign="center">
        {score}
      </Text>
    </View>
  );
}

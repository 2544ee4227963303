import { useSelector } from 'react-redux';
import type { RootState } from '@/src/app/store';
import { Text } from '@/src/ui/Text';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

export function PlayerName({ userHome, playerId }: CardPartProps) {
  const name = useSelector(({ gameTable }: RootState) => gameTable.players[playerId]?.name);
  return (
    <Text fontSize={11} numberOfLines={1} style={gameTableProfileViewType[userHome].playerName}>
      {name}
    </Text>
  );
}

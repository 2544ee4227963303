import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';
import { hasBegun } from './seating';

/** The name on a player's card. Until the match begins, it says "joining...". */
export function PlayerName({ userHome: seat, playerId }: CardPartProps) {
  const { name, isUser } = useShallowSelector(({ gameTable }) => ({
    name: hasBegun(gameTable) ? gameTable.players[playerId]?.name : 'joining...',
    isUser: hasBegun(gameTable) && gameTable.userInfo.playerId === playerId,
  }));
  return (
    <Row contentGravity="center" style={[gameTableProfileViewType[seat].playerName, styles.row]}>
      <Text fontSize={11} weight="medium" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {isUser && (
        <Text fontSize={11} weight="medium" numberOfLines={1} style={styles.you}>
          (You)
        </Text>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '84%' },
  name: { flexShrink: 1 },
  you: { flexShrink: 0, marginLeft: normalize(4) },
});

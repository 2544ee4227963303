import { useSelector } from 'react-redux';
import type { RootState } from '@/src/core/store';
import { Text } from '@/src/ui/Text';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { livesLeft } from '../players/seating';
import { TipBubble } from './TipBubble';
import { TipText } from './TipText';

/**
 * The tip after a missed turn. The extra time is then always 0, because players miss a turn only once it is used up.
 */
export function LivesLeft() {
  const left = useSelector(({ gameTable }: RootState) => livesLeft(gameTable, gameTable.userInfo.playerId ?? 0));
  return (
    <TipBubble size="large">
      <TipText bold="Oops!" plain={` You have only ${left} ${left === 1 ? 'life' : 'lives'} left`} />
      <Text fontSize={10} weight="medium" color={DEFAULT_LOBBY_THEME.gameTable.game_timer.extra_time}>
        Extra Time : 0
      </Text>
    </TipBubble>
  );
}

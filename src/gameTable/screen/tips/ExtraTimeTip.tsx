import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import type { Quadrant } from '../../engine/GameTableState';
import { turnTimesOf } from '../players/turnTimes';
import { TipBubble } from './TipBubble';
import { TIP_TEXT_COLOR } from './TipText';

/** Shown beside the card of the player who is using extra time. */
export function ExtraTimeTip({ quadrant }: { quadrant: Quadrant }) {
  useAnnounced(quadrant === 1 ? 'Extra Time!' : '');
  const { extraTimeEndTs, hasExtraTimeStarted, extraTime } = useShallowSelector(({ gameTable }) => ({
    ...turnTimesOf(gameTable),
    extraTime: gameTable.turnInfo.extraTime || 10_000,
  }));
  // Show the full time until the start is known. Keep the end: the next turn may begin before the bubble is gone.
  const [end, setEnd] = useState(0);
  if (hasExtraTimeStarted && end !== extraTimeEndTs) setEnd(extraTimeEndTs);
  return (
    <TipBubble size="small" isTurned={quadrant === 2 || quadrant === 3}>
      <Text fontSize={12} weight="bold" color={DEFAULT_LOBBY_THEME.gameTable.game_timer.extra_time}>
        Extra Time!
      </Text>
      <Row>
        <Text fontSize={10} color={TIP_TEXT_COLOR}>
          {DEFAULT.remaining}
        </Text>
        <CountDown type="S" gameTimerEndTs={end} countDownTime={end ? 0 : extraTime / 1000} textStyle={styles.count} />
      </Row>
    </TipBubble>
  );
}

const styles = StyleSheet.create({ count: { color: TIP_TEXT_COLOR, fontSize: normalize(10) } });

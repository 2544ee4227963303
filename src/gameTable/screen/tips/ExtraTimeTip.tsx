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

/** A bubble beside the card of the player who is using extra time, which counts down the seconds left. */
export function ExtraTimeTip({ quadrant }: { quadrant: Quadrant }) {
  // The user always sits at the bottom left.
  const isOwnTurn = quadrant === 1;
  useAnnounced(isOwnTurn ? 'Extra Time!' : '');
  const { extraTimeEndTs, hasExtraTimeStarted, extraTime } = useShallowSelector(({ gameTable }) => ({
    ...turnTimesOf(gameTable),
    extraTime: gameTable.turnInfo.extraTime || 10_000,
  }));
  // Remembered, because the next turn may begin while the bubble is still closing. 0 until the extra time has started.
  const [countDownEndTs, setCountDownEndTs] = useState(0);
  if (hasExtraTimeStarted && countDownEndTs !== extraTimeEndTs) setCountDownEndTs(extraTimeEndTs);
  const secondsBeforeStart = countDownEndTs ? 0 : extraTime / 1000;
  const isAtTop = quadrant === 2 || quadrant === 3;
  return (
    <TipBubble size="small" isArrowUp={isAtTop}>
      <Text fontSize={12} weight="bold" color={DEFAULT_LOBBY_THEME.gameTable.game_timer.extra_time}>
        Extra Time!
      </Text>
      <Row>
        <Text fontSize={10} color={TIP_TEXT_COLOR}>
          {DEFAULT.remaining}
        </Text>
        <CountDown
          type="S"
          gameTimerEndTs={countDownEndTs}
          countDownTime={secondsBeforeStart}
          textStyle={styles.count}
        />
      </Row>
    </TipBubble>
  );
}

const styles = StyleSheet.create({ count: { color: TIP_TEXT_COLOR, fontSize: normalize(10) } });

import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { lobbyImages } from '@/src/images/lobbyImages';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { getFontInfo, Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';

interface BattleTimerProps {
  battle: Pick<BattleTile, 'startTime' | 'endTime'>;
  /** Whether the table is open. */
  isLive: boolean;
  isContest?: boolean;
}

/** Counts down to the time when a timed table opens or, while it is open, closes. Shown in the corner of its tile. */
export function BattleTimer({ battle: { startTime, endTime }, isLive, isContest = false }: BattleTimerProps) {
  const color = isContest ? COLORS.White : isLive ? COLORS.Red2 : COLORS.Purple;
  return (
    <Row style={styles.row}>
      <Image
        source={isLive ? lobbyImages.clock : lobbyImages.lockPurple}
        tintColor={color}
        width={normalize(14)}
        height={normalize(14)}
      />
      <Text fontSize={11} color={color}>
        {(isLive ? DEFAULT.endTimer : DEFAULT.startTimer).trim()}
      </Text>
      <CountDown
        gameTimerEndTs={Number(isLive ? endTime : startTime)}
        type="DH"
        isDynamic
        textStyle={[styles.digits, { color }]}
      />
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { gap: normalize(3) },
  digits: { fontSize: normalize(11), ...getFontInfo('primary', 'bold') },
});

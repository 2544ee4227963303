import { UpDownCounter } from '@/src/ui/dialogs/UpDownCounter';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

/** The countdown in the search's network dialogs: how long the app keeps trying to reconnect. */
export const TryingToConnect = ({ seconds, onEnd }: { seconds: number; onEnd: () => void }) => (
  <Row contentGravity="center">
    <Text fontSize={14}>{'Trying to connect in '}</Text>
    <UpDownCounter
      counterValue={seconds}
      endText="secs..."
      fontSize={14}
      weight="semibold"
      textColor={COLORS.Yellow2}
      onTimerEnd={onEnd}
    />
  </Row>
);

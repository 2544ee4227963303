import { useRef } from 'react';
import { type DialogProps, normalize, Sheet } from '@/platform';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { resetToScreen } from '@/src/core/navigation';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { LOADER_ITEM } from '@/src/gameTable/dialogs/LOADER_ITEM';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { battleLogger } from '@/src/gameTable/engine/logs/battleLogger';
import { uploadFilesToServer } from '@/src/gameTable/engine/logs/uploadBattleLogs';
import { lobbyImages } from '@/src/images/lobbyImages';
import { REMINDER_ACTIONS } from '@/src/lobby/state/gameReminders';
import { forefeitBattle } from '@/src/network/lobbyCalls';
import { UpDownCounter } from '@/src/ui/dialogs/UpDownCounter';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { LOBBY } from '@/src/ui/texts/LOBBY';
import { rejoinAnswered } from '../events';
import { MATCH_MAKING_ACTIONS } from '../state/gameSearch';

const ANSWER_SECONDS = 10;
const PICTURE_SIZE = normalize(70);

/** Offers to return to a running match, which is forfeited otherwise. Not opened anywhere yet. */
export function RejoinGame({ data: { battleurl }, onClose }: DialogProps<{ battleurl: string }>) {
  /** Keeps the countdown from declining after an answer: it continues while the sheet slides away. */
  const isAnswered = useRef(false);
  const decline = (answer: 'NO' | 'TIMER END') => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    rejoinAnswered(answer);
    void forefeitBattle(battleurl);
    sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    sendAction(REMINDER_ACTIONS.CLEAR_STORE);
    onClose();
    void battleLogger.publishLogs();
    uploadFilesToServer();
  };
  const accept = () => {
    isAnswered.current = true;
    rejoinAnswered('YES');
    resetToScreen(ROUTE_NAMES.GameTable);
    updateGameTableModal('LOADER', LOADER_ITEM.RECONNECTING);
    onClose();
  };
  return (
    <Sheet
      ignoresTap
      picture={<Image source={lobbyImages.rejoinGame} width={PICTURE_SIZE} height={PICTURE_SIZE} />}
      title={LOBBY.rejoinGame}
      main={{ title: 'Yes', onPress: accept }}
      second={{ title: 'No', onPress: () => decline('NO') }}
      onClose={onClose}
    >
      <Row contentGravity="center">
        <Text fontSize={14}>{LOBBY.respondIn}</Text>
        <UpDownCounter
          counterValue={ANSWER_SECONDS}
          endText="Sec"
          fontSize={14}
          weight="semibold"
          onTimerEnd={() => decline('TIMER END')}
        />
      </Row>
    </Sheet>
  );
}

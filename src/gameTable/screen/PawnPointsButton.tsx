import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { normalize } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { sendAction } from '@/src/core/sendAction';
import type { RootState } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { pawnPointButton } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { gameTableVariables } from '../engine/gameTableVariables';
import { battleLogger } from '../engine/logs/battleLogger';
import { LOGS_TYPE } from '../engine/logs/LOGS_TYPE';
import { MixpanelEvents } from '../events';

/** A switch that shows each pawn's points on the board, until the player rolls the die or picks a pawn. */
export function PawnPointsButton() {
  const isOn = useSelector(({ gameTable }: RootState) => gameTable.showPawnPoints);
  const toggle = () => {
    const showPawnPoints = !isOn;
    const { BattleId: battleId } = gameTableVariables;
    mixpanelEvent(MixpanelEvents.PAWN_POINTS_BUTTON_CLICKED_DEV, { battleId, showPawnPoints });
    battleLogger.write(LOGS_TYPE.PAWN_POINTS_BUTTON, 'PRESSED');
    sendAction(GAME_TABLE_ACTIONS.UPDATE_SHOW_PAWN_POINTS, showPawnPoints);
  };
  return (
    <TouchableView role="switch" aria-checked={isOn} aria-label="Points" style={styles.button} onPress={toggle}>
      <Image source={isOn ? pawnPointButton.selected : pawnPointButton.notSelected} width={SIZE} height={SIZE} />
      <Text fontSize={10} style={styles.label}>
        Points
      </Text>
    </TouchableView>
  );
}

const SIZE = normalize(48);
const styles = StyleSheet.create({
  // Next to the die, which is in the middle.
  button: { alignItems: 'center', bottom: normalize(18), left: normalize(18), position: 'absolute' },
  label: { marginTop: normalize(4) },
});

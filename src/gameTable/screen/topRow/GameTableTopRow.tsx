import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { GAME_TABLE_MODAL, type GameTableModal } from '@/src/core/dialogs/gameTableModal';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { gameTableTopRowImages } from '@/src/images/tableImages';
import { battleLogger } from '../../engine/logs/battleLogger';
import { LOGS_TYPE } from '../../engine/logs/LOGS_TYPE';
import { Z_LEVELS } from '../zLevels';
import { IconContainer } from './IconContainer';
import { PingTime } from './PingTime';
import { TopRowInfo } from './TopRowInfo';
import { useTopRowTop } from './topRowMetrics';

function openModal(name: GameTableModal) {
  battleLogger.write(LOGS_TYPE.GT_SETTINGS, 'PRESSED', name);
  updateGameTableModal(name);
}

/** The row at the top of the table: leaving, round or prizes, connection, settings. */
export const GameTableTopRow = () => (
  <View style={[styles.row, { top: useTopRowTop() }]}>
    <IconContainer
      image={gameTableTopRowImages.close}
      label="Leave the game"
      type={GAME_TABLE_MODAL.FORFEIT}
      onPress={openModal}
    />
    <TopRowInfo />
    <View style={styles.right}>
      <PingTime />
      <IconContainer
        image={gameTableTopRowImages.setting}
        label="Settings"
        type={GAME_TABLE_MODAL.SETTINGS}
        onPress={openModal}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: normalize(18),
    pointerEvents: 'box-none',
    position: 'absolute',
    right: normalize(18),
    zIndex: Z_LEVELS.topRow,
  },
  right: { flexDirection: 'row', gap: normalize(12) },
});

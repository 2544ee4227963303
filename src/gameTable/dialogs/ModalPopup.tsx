import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { onBackKey } from '@/device/backKey';
import { BottomSheet, normalize } from '@/platform';
import { sendAction, updateGameTableModal } from '@/src/core/sendAction';
import type { RootState } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';
import { GAME_TABLE_MODAL } from '../engine/enumerations';
import { ForfeitQuestion } from './ForfeitQuestion';
import { TableSettings } from './TableSettings';

const close = () => {
  sendAction(GAME_TABLE_ACTIONS.CLEAR_MODAL);
};

/** The dialogs over a running match. */
export function ModalPopup({ onLeave }: { onLeave: () => void }) {
  const name = useSelector(({ gameTableModal }: RootState) => gameTableModal.name);
  const isRunning = useMatchIsRunning();
  // The result must not come up behind a question that it has answered.
  useEffect(() => (isRunning ? close : undefined), [isRunning]);
  return (
    <>
      <BottomSheet isOpen={name === GAME_TABLE_MODAL.FORFEIT} onDismiss={close} style={styles.sheet}>
        <ForfeitQuestion onLeave={onLeave} onStay={close} />
      </BottomSheet>
      <BottomSheet isOpen={name === GAME_TABLE_MODAL.SETTINGS} onDismiss={close} closable style={styles.sheet}>
        <TableSettings />
      </BottomSheet>
    </>
  );
}

/** While it runs, the back key asks before it leaves. */
function useMatchIsRunning(): boolean {
  const isRunning = useSelector(
    ({ gameTable: { gameState, gameResult } }: RootState) =>
      gameState.gameState !== undefined && !gameResult.endGameInfo,
  );
  useEffect(() => {
    if (!isRunning) return;
    return onBackKey(() => {
      updateGameTableModal(GAME_TABLE_MODAL.FORFEIT);
      return true;
    });
  }, [isRunning]);
  return isRunning;
}

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: DEFAULT_GAME_TABLE_THEME.bottomUpModal.bg,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
  },
});

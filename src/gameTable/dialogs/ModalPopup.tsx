import { useEffect } from 'react';
import { onBackKey } from '@/device/backKey';
import { actionCreator, DialogHost } from '@/platform';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { GAME_TABLE_MODAL_ACTIONS } from '@/src/core/dialogs/gameTableModal';
import { tableDialogs, updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { store, useShallowSelector } from '@/src/core/store';
import { battleLogger } from '../engine/battleLogger';
import { LOGS_TYPE } from '../engine/enumerations';
import { leaveTableForHome } from '../leaveTable';
import './registerTableDialogs';

/** The dialogs over the table. */
export function ModalPopup() {
  const modal = useShallowSelector((state) => state.gameTableModal);
  useEffect(() => {
    mixpanelEvent(MixpanelEvents.GAME_TABLE_MODAL, { type: modal.name });
    battleLogger.write(LOGS_TYPE.GT_MODAL, modal.name, 'INFO', modal.info);
  }, [modal]);

  const isOver = useShallowSelector(({ gameTable }) => Boolean(gameTable.gameResult.endGameInfo));
  useEffect(() => {
    // Nothing of the platform's may lie over a match that begins, or over its result.
    store.dispatch(actionCreator.dialogActions.closeDialog());
    // Until the match is over, the back key asks before it leaves.
    const release = onBackKey(() => {
      if (isOver) leaveTableForHome();
      else updateGameTableModal('FORFEIT');
      return true;
    });
    return () => {
      release();
      // The result must not come up behind a question that it has answered.
      store.dispatch(GAME_TABLE_MODAL_ACTIONS.CLEAR_MODAL());
    };
  }, [isOver]);
  return <DialogHost place={tableDialogs} />;
}

import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import type { RootState } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { TOAST_ICON } from '@/src/images/tableImages';
import { battleLogger } from '../../engine/battleLogger';
import { TOAST } from '../../engine/enumerations';
import { BaseToast } from './BaseToast';
import { finalMovers } from './seating';
import { nextToast } from './tableToast';

/** One short notice over the board. */
export function GameTableToast() {
  const [toast, setToast] = useState(TOAST.NONE);
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.TOAST, (event) => setToast((current) => nextToast(current, event))),
    [],
  );
  if (toast === TOAST.FINAL_TURN) return <FinalTurn />;
  if (toast === TOAST.NO_MOVE_POSSIBLE) return <NoMovePossible />;
  return null;
}

const NoMovePossible = () => (
  <BaseToast imageSource={TOAST_ICON.pawn} imageWidth={11.6} imageHeight={16} toastText="No moves are available" />
);

function FinalTurn() {
  const movers = useSelector(({ gameTable }: RootState) => finalMovers(gameTable));
  useEffect(() => {
    battleLogger.write('FINAL TURN');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_FINAL_TURN, {});
  }, []);
  const text = movers ? `Final Turn for ${movers}` : 'Final Turn';
  return <BaseToast imageSource={TOAST_ICON.finalTurn} imageWidth={14.5} imageHeight={16} toastText={text} />;
}

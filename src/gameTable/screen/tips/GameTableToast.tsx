import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import type { RootState } from '@/src/core/store';
import { TOAST_ICON } from '@/src/images/tableImages';
import { battleLogger } from '../../engine/logs/battleLogger';
import { MixpanelEvents } from '../../events';
import { finalMovers } from '../players/seating';
import { BaseToast } from './BaseToast';
import { TOAST } from './TOAST';
import { useToast } from './useToast';

/** Shows a short notice over the board: that no pawn can move, or who still has a final turn. */
export function GameTableToast() {
  const toast = useToast();
  if (toast === TOAST.FINAL_TURN) return <FinalTurn />;
  if (toast === TOAST.NO_MOVE_POSSIBLE) return <NoMovePossible />;
  return null;
}

const NoMovePossible = () => (
  <BaseToast imageSource={TOAST_ICON.pawn} imageWidth={11.6} imageHeight={16} toastText="No moves are available" />
);

function FinalTurn() {
  /** Such as "2nd mover" or "all movers"; empty if all of them have left. */
  const movers = useSelector(({ gameTable }: RootState) => finalMovers(gameTable));
  useEffect(() => {
    battleLogger.write('FINAL TURN');
    mixpanelEvent(MixpanelEvents.GAME_TABLE_FINAL_TURN, {});
  }, []);
  const text = movers ? `Final Turn for ${movers}` : 'Final Turn';
  return <BaseToast imageSource={TOAST_ICON.finalTurn} imageWidth={14.5} imageHeight={16} toastText={text} />;
}

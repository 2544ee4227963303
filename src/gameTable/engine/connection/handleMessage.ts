import { reportError } from '@/platform';
import { textOfRecord } from '@/protocol/plainRecords';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from '../../events';
import { gameTableVariables } from '../gameTableVariables';
import { battleLogger } from '../logs/battleLogger';

/**
 * Passes a server message to its handler. If that fails, the message is reported and skipped, and never blocks the
 * next.
 */
export function handleMessage<Message>(type: number, message: Message, handler: (message: Message) => void) {
  try {
    handler(message);
  } catch (failure) {
    mixpanelEvent(MixpanelEvents.REAL_ENGINE_ERROR_DEV, {
      matchId: gameTableVariables.BattleId,
      messageType: type || undefined,
      messageData: message ? textOfRecord(message) : undefined,
    });
    reportError(failure, `table message ${type}, battle ${gameTableVariables.BattleId}`);
    battleLogger.write('_REAL_ENGINE_ERROR_', String(failure));
  }
}

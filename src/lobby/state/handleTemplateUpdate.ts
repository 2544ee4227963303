import type { TemplateUpdate } from '@/protocol/lobbyRecords';
import { sendAction } from '@/src/core/sendAction';
import { LOBBY_ACTIONS } from './cashGame';

/** Shows the status texts that the server has sent for some battle tiles, each for its time. */
export function handleTemplateUpdate(updates: TemplateUpdate[]) {
  sendAction(
    LOBBY_ACTIONS.UPDATE_TEMPLATE_STATUS,
    Object.fromEntries(updates.map((update) => [update.templateId, update])),
  );
}

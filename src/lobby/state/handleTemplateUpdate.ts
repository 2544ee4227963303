import type { TemplateUpdate } from '@/protocol/lobbyRecords';
import { sendAction } from '@/src/core/sendAction';
import { LOBBY_ACTIONS } from './cashGame';

/** Shows status texts from the server on the battles' tiles, such as "Player waiting", each for its display time. */
export function handleTemplateUpdate(updates: TemplateUpdate[]) {
  sendAction(
    LOBBY_ACTIONS.UPDATE_TEMPLATE_STATUS,
    Object.fromEntries(updates.map((update) => [update.templateId, update])),
  );
}

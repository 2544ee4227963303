import { LOBBY_ACTIONS } from './actionTypes';
import { sendAction } from './sendAction';
import type { TemplateUpdate } from './slices/cashGame';

/** Shows the status texts that the server has sent for some battle tiles, each for its time. */
export function handleTemplateUpdate(updates: TemplateUpdate[]) {
  sendAction(
    LOBBY_ACTIONS.UPDATE_TEMPLATE_STATUS,
    Object.fromEntries(updates.map((update) => [update.templateId, update])),
  );
}

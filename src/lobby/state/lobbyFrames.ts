// Handles the lobby socket's messages about the available battles. Imported once, at the app's start.

import { isRoute, refreshMoney } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { sendAction } from '@/src/core/sendAction';
import { onLobbyFrame } from '@/src/network/onLobbyFrame';
import { LOBBY_ACTIONS } from './cashGame';
import { fetchGameDetail } from './fetchGameDetail';
import { handleTemplateUpdate } from './handleTemplateUpdate';

onLobbyFrame(MessageType.ONLINE_COUNT_RESPONSE, (count) => sendAction(LOBBY_ACTIONS.UPDATE_ONLINE_PLAYER_COUNT, count));
onLobbyFrame(MessageType.BALANCE_UPDATE, () => {
  void refreshMoney();
  // Discount credits may now pay another share of each fee. When the lobby opens later, it reloads the battles anyway.
  // Until then, the old ones can be tapped.
  if (isRoute(ROUTE_NAMES.Lobby)) void fetchGameDetail();
});
onLobbyFrame(MessageType.TEMPLATE_UPDATE, ({ templateUpdate }) => handleTemplateUpdate(templateUpdate));
onLobbyFrame(MessageType.CONTEST_UPDATE, (update) => sendAction(LOBBY_ACTIONS.UPDATE_CONTEST_DETAILS, update));
// The server offers a contest, which `FloatingContestWidget` shows.
onLobbyFrame(MessageType.CONTEST_FLOATING_TILE, ({ templateId }) => {
  if (templateId) sendAction(LOBBY_ACTIONS.SET_TEMPLATE_ID_FOR_WIDGET, templateId);
});

import { refreshMoney } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { textOfRecord } from '@/protocol/plainRecords';
import { redact } from '@/protocol/redact';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { openUnprompted } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { onLobbyFrame } from '@/src/network/onLobbyFrame';
import { DEFAULT_WAIT_MS } from '../awaitRound';
import { MixpanelEvents } from '../events';
import { isPlaying } from '../isPlaying';
import { fetchTournamentDetail, fetchTournaments } from './fetchTournaments';
import { refreshOpenDetail } from './refreshOpenDetail';
import { TOURNAMENT_ACTIONS, type TournamentRoundInfo } from './tournament';

// Handles the server's messages to players of a tournament.

/** The messages don't say if prizes are rupees or credits, and the list may not have been loaded yet. */
function fetchPrizeType({ tourInfo }: Pick<TournamentRoundInfo, 'tourInfo'>) {
  const { tournamentList } = store.getState().tournament;
  if (tourInfo && !tournamentList[tourInfo.tournamentId]) void fetchTournamentDetail(tourInfo.tournamentId);
}

onLobbyFrame(MessageType.TOURNAMENT_NOTIFICATION, (notice, uniqueId) => {
  mixpanelEvent(MixpanelEvents.TOURNAMENT_ROUND_NOTIFICATION, { tournamentNotifData: textOfRecord(notice), uniqueId });
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { ...notice, notificationTime: Date.now() });
  fetchPrizeType(notice);
});

onLobbyFrame(MessageType.TOURNAMENT_ROUND_START, (round) => {
  // The table's address contains the player's key.
  mixpanelEvent(MixpanelEvents.RECEIVED_TOURNAMENT_ROUND_START, { tournamentRoundStart: redact(textOfRecord(round)) });
  sendAction(TOURNAMENT_ACTIONS.ROUND_LAUNCH_INFO, round);
  fetchPrizeType(round);
});

onLobbyFrame(MessageType.TOURNAMENT_BYE, (bye, uniqueId) => {
  const notificationTime = Date.now();
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, { ...bye, uniqueId, notificationTime });
  if (!isPlaying()) return openUnprompted('TOURNAMENT_BYE', { ...bye, notificationTime });
  // The dialog would cover the running match. Afterwards, the card of the next round opens it.
  const { tourInfo, timeToStart } = bye;
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, {
    tourInfo,
    timeToStart: timeToStart || DEFAULT_WAIT_MS,
    notificationTime,
  });
});

onLobbyFrame(MessageType.TOURNAMENT_ENDED_FOR_USER, () => {
  sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
  // A prize or a refund has arrived.
  void refreshMoney();
  // The list says why, and updates the detail screen, which is not polled.
  void fetchTournaments();
});

onLobbyFrame(MessageType.BALANCE_UPDATE, () => {
  // The open tournament may have been joined or left on another device.
  refreshOpenDetail();
  // The dialog shows the missing amount. An outdated one would make the player add money twice.
  if (store.getState().modal.name === 'LOW_BALANCE') void fetchTournaments();
});

import { refreshMoney } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { textOfRecord } from '@/protocol/plainRecords';
import { redact } from '@/protocol/redact';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { openUnasked } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { onLobbyFrame } from '@/src/network/onLobbyFrame';
import { USUAL_WAIT_MS } from '../awaitRound';
import { MixpanelEvents } from '../events';
import { isPlaying } from '../isPlaying';
import { fetchTournamentDetail, fetchTournaments } from './fetchTournaments';
import { refreshOpenDetail } from './refreshOpenDetail';
import { TOURNAMENT_ACTIONS, type TournamentRoundInfo } from './tournament';

// What the server tells the players of a tournament.

/** The frames do not say whether the prizes are rupees or credits. After a start nobody may have looked at the list yet. */
function learnPrizeType({ tourInfo }: Pick<TournamentRoundInfo, 'tourInfo'>) {
  const { tournamentList } = store.getState().tournament;
  if (tourInfo && !tournamentList[tourInfo.tournamentId]) void fetchTournamentDetail(tourInfo.tournamentId);
}

onLobbyFrame(MessageType.TOURNAMENT_NOTIFICATION, (notice, uniqueId) => {
  mixpanelEvent(MixpanelEvents.TOURNAMENT_ROUND_NOTIFICATION, { tournamentNotifData: textOfRecord(notice), uniqueId });
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { ...notice, notificationTime: Date.now() });
  learnPrizeType(notice);
});

onLobbyFrame(MessageType.TOURNAMENT_ROUND_START, (round) => {
  // The address of the table holds the player's key.
  mixpanelEvent(MixpanelEvents.RECEIVED_TOURNAMENT_ROUND_START, { tournamentRoundStart: redact(textOfRecord(round)) });
  sendAction(TOURNAMENT_ACTIONS.ROUND_LAUNCH_INFO, round);
  learnPrizeType(round);
});

onLobbyFrame(MessageType.TOURNAMENT_BYE, (bye, uniqueId) => {
  const notificationTime = Date.now();
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, { ...bye, uniqueId, notificationTime });
  if (!isPlaying()) return openUnasked('TOURNAMENT_BYE', { ...bye, notificationTime });
  // The dialog would lie over a running turn. The card of the next round leads to it after the match.
  const { tourInfo, timeToStart } = bye;
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, {
    tourInfo,
    timeToStart: timeToStart || USUAL_WAIT_MS,
    notificationTime,
  });
});

onLobbyFrame(MessageType.TOURNAMENT_ENDED_FOR_USER, () => {
  sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
  // A prize has come, or a buy-in back.
  void refreshMoney();
  // It tells why, and the tournament's own screen asks for nothing by itself.
  void fetchTournaments();
});

onLobbyFrame(MessageType.BALANCE_UPDATE, () => {
  // Perhaps the open one was joined or left on another device.
  refreshOpenDetail();
  // "Insufficient Balance" says what is missing, and would have the player pay it twice.
  if (store.getState().modal.name === 'LOW_BALANCE') void fetchTournaments();
});

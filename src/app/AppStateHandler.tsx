import { useEffect } from 'react';
import { type AppStateName, currentAppState, onAppState } from '@/device/appState';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { closeConnection } from '@/src/gameTable/engine/line/clientActions';
import { battleLogger } from '@/src/gameTable/engine/logs/battleLogger';
import { LOGS_TYPE } from '@/src/gameTable/engine/logs/LOGS_TYPE';
import { SoundController } from '@/src/gameTable/engine/SoundController';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { MixpanelEvents } from './events';
import { handleSoundOnEnd } from './handleGlobalEvents';

function comeBack() {
  if (gameTableVariables.SoundEnabled) SoundController.getInstance().unMuteSound();
  TimeSyncUtil.onForeground();
  // Whatever the table's line has missed comes with its new first snapshot.
  closeConnection(CLOSE_TYPE.APP_STATE_CHANGE);
  const { lobbyConnection } = gameLobbyVariables;
  if (lobbyConnection?.isEnded) lobbyConnection.reconnectWS();
  // What came while the phone slept is read only now: its countdowns are late.
  else lobbyConnection?.sendMessage(MessageType.RECONN, {});
}

function goAway() {
  void battleLogger.publishLogs();
  SoundController.getInstance().muteSound();
  handleSoundOnEnd();
}

/** What the game does when the app is left and returned to. Draws nothing. */
export function AppStateHandler() {
  useEffect(() => {
    let previous: AppStateName = currentAppState();
    return onAppState((state) => {
      if (state === previous) return;
      mixpanelEvent(MixpanelEvents.APP_STATE_CHANGE, { appState: state });
      battleLogger.write(LOGS_TYPE.APP_STATE, state);
      if (state === 'active') comeBack();
      else goAway();
      previous = state;
    });
  }, []);
  return null;
}

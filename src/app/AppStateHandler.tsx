import { useEffect } from 'react';
import { type AppStateName, currentAppState, onAppState } from '@/device/appState';
import { MessageType } from '@/protocol/lobbyValues';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { closeConnection } from '@/src/gameTable/engine/connection/clientActions';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { battleLogger } from '@/src/gameTable/engine/logs/battleLogger';
import { LOGS_TYPE } from '@/src/gameTable/engine/logs/LOGS_TYPE';
import { SoundController } from '@/src/gameTable/engine/SoundController';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { MixpanelEvents } from './events';
import { handleSoundOnEnd } from './handleGlobalEvents';

function resumeApp() {
  if (gameTableVariables.SoundEnabled) SoundController.getInstance().unMuteSound();
  TimeSyncUtil.onForeground();
  // Reconnect the table socket: its first snapshot includes everything missed in the meantime.
  closeConnection(CLOSE_TYPE.APP_STATE_CHANGE);
  const { lobbyConnection } = gameLobbyVariables;
  if (lobbyConnection?.isEnded) lobbyConnection.reconnectWS();
  // The countdowns in messages that arrived in the background are out of date: request the current state again.
  else lobbyConnection?.sendMessage(MessageType.RECONN, {});
}

function pauseApp() {
  void battleLogger.publishLogs();
  SoundController.getInstance().muteSound();
  handleSoundOnEnd();
}

/** Mutes the game when the app goes to the background, and updates its connections when it returns. Renders nothing. */
export function AppStateHandler() {
  useEffect(() => {
    let previousState: AppStateName = currentAppState();
    return onAppState((state) => {
      if (state === previousState) return;
      mixpanelEvent(MixpanelEvents.APP_STATE_CHANGE, { appState: state });
      battleLogger.write(LOGS_TYPE.APP_STATE, state);
      if (state === 'active') resumeApp();
      else pauseApp();
      previousState = state;
    });
  }, []);
  return null;
}

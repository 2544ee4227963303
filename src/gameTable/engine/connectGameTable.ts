import { atLogout } from '@/platform';
import { battleLogger } from './battleLogger';
import { GameTableWebSocketManager } from './GameTableWebSocketManager';
import { gameTableSetting } from './gameTableSetting';
import { gameTableVariables } from './gameTableVariables';
import { extractBattleIdFromWsUrl } from './tableFunctions';

/** Opens the match's one connection; that of a match before it ends here. */
export function connectGameTable(battleURL: string) {
  // The address itself holds the table's key.
  const place = [battleURL.split('?')[0], extractBattleIdFromWsUrl(battleURL)];
  if (gameTableVariables.GameTableWebsocketManager) {
    battleLogger.write('GAME TABLE WS ALREADY EXIST, DISPOSING AND CREATING NEW :: ', ...place);
    gameTableVariables.GameTableWebsocketManager.disposeWS();
  }
  const settings = {
    pingThreshold: gameTableSetting('pingThreshold'),
    pingInterval: gameTableSetting('pingDuration'),
    maxConsecutivePingMisses: gameTableSetting('maxConsecutivePingMisses'),
    socketAutoReconnInterval: gameTableSetting('socketAutoReconnInterval'),
  };
  battleLogger.write('GAME TABLE WS CONNECTION INITIATED', settings, ...place);
  gameTableVariables.GameTableWebsocketManager = new GameTableWebSocketManager(battleURL, settings);
}

atLogout(() => gameTableVariables.GameTableWebsocketManager?.disposeWS());

import { deviceFacts, deviceId } from '@/device/facts';
import { system } from '@/device/system';
import { fitted, InAppReview } from '@/platform';
import { asyncStorageStore } from '@/src/core/asyncStorageStore';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { APP_VERSION } from '@/src/core/environment';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { StatSyncService } from '@/src/gameTable/engine/logs/StatSyncService';
import { getRequest } from '@/src/network/httpRequest';
import { LOBBY_APIS } from '@/src/network/lobbyApis';
import { HomeScreenDrawer } from './allRoutes';

const STATISTICS_AFTER_MS = 5_000;

async function setDeviceInfo() {
  const facts = deviceFacts();
  gameLobbyVariables.DeviceInfo = {
    deviceType: system,
    deviceID: await deviceId(),
    deviceModel: facts.manufacturer,
    deviceVersion: facts.osVersion,
    appVersion: APP_VERSION,
    // In no edition true: the bundle id tells which one it is.
    isFreeApp: false,
    deviceName: facts.deviceName,
    applicationName: facts.appName,
    deviceSdk: facts.apiLevel,
    bundleId: facts.packageId,
  };
}

/** Until it comes, and if it does not, the built-in one counts. */
async function setAppConfig() {
  const result = await getRequest<unknown>(LOBBY_APIS.APP_CONFIG);
  if (!result.isError) gameLobbyVariables.AppConfig = fitted(gameConfigDefaults, result.data);
}

/** What no first screen waits for. Each step stands alone. */
export function startInBackground() {
  InAppReview.setAllowedRoutes([ROUTE_NAMES.Lobby]);
  // Whoever signs in goes there next.
  void HomeScreenDrawer.preload();
  void gameLobbyVariables.getLobbyExperiment();
  void gameLobbyVariables.setCodePushVersion();
  void gameLobbyVariables.initDontAskAgainSelected();
  void gameTableVariables.loadSettings();
  asyncStorageStore.loadDataFromAsync();
  void setDeviceInfo();
  void setAppConfig();
  setTimeout(StatSyncService.syncDeviceStats, STATISTICS_AFTER_MS);
}

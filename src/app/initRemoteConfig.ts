import { getAppContentJSON, getConfig, getConfigAction, initializeConfigVantor } from '@/platform';
import { appRemoteConfigs, remoteConfigDefaults } from './configDefaults/remoteConfigDefaults';
import { remoteConfigTypes } from './configDefaults/remoteConfigTypes';
import type { VevoAppConfig } from './configDefaults/vevoAppConfigDefaults';
import { gameLobbyVariables } from './gameLobbyVariables';
import { sendAction } from './sendAction';
import { setPlatformConfig } from './setPlatformConfig';
import { store } from './store';

/** Hands the game's own record to those who keep a copy of it. */
export function appRemoteConfigActions() {
  const config = getConfig<VevoAppConfig>(remoteConfigTypes.VEVO_APP_CONFIG);
  gameLobbyVariables.RemoteConfig = config;
  // The platform's settings of the free edition come from this record.
  setPlatformConfig();
  const deeplink = config?.tournamentDeeplink;
  if (deeplink) sendAction('ACTION_CASUAL_TOURNAMENT_SET_TOURNAMENT_DEEPLINK', { deeplink });
}

/** Nobody waits for it: until the servers have answered, the built-in records and the cached ones count. */
export async function initRemoteConfig() {
  await initializeConfigVantor({ ...appRemoteConfigs, ...remoteConfigDefaults });
  store.dispatch(getConfigAction());
  store.dispatch(getAppContentJSON());
  appRemoteConfigActions();
}

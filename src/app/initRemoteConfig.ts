import { getAppContentJSON, getConfig, getConfigAction, initializeConfigVantor } from '@/platform';
import { appRemoteConfigs, remoteConfigDefaults } from '@/src/core/configDefaults/remoteConfigDefaults';
import { remoteConfigTypes } from '@/src/core/configDefaults/remoteConfigTypes';
import type { VevoAppConfig } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { setPlatformConfig } from './setPlatformConfig';

/** Hands the game's own record to those who keep a copy of it. */
export function appRemoteConfigActions() {
  const config = getConfig<VevoAppConfig>(remoteConfigTypes.VEVO_APP_CONFIG);
  gameLobbyVariables.RemoteConfig = config;
  // The platform's settings of the free edition come from this record.
  setPlatformConfig();
  const deeplink = config?.tournamentDeeplink;
  if (deeplink) sendAction(TOURNAMENT_ACTIONS.SET_TOURNAMENT_DEEPLINK, { deeplink });
}

/** Nobody waits for it: until the servers have answered, the built-in records and the cached ones count. */
export async function initRemoteConfig() {
  const answered = initializeConfigVantor({ ...appRemoteConfigs, ...remoteConfigDefaults });
  store.dispatch(getAppContentJSON());
  await answered;
  store.dispatch(getConfigAction());
  store.dispatch(getAppContentJSON());
  appRemoteConfigActions();
}

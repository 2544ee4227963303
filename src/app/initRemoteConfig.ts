import { getAppContentJSON, getConfig, getConfigAction, initializeConfigVantor, refreshConfigVantor } from '@/platform';
import { appRemoteConfigs, remoteConfigDefaults } from '@/src/core/configDefaults/remoteConfigDefaults';
import { remoteConfigTypes } from '@/src/core/configDefaults/remoteConfigTypes';
import type { VevoAppConfig } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { waitForRetry } from '@/src/core/waitForRetry';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { setPlatformConfig } from './setPlatformConfig';

/** Passes the game's own record ("vevo_app_config") on to everything that keeps a copy of it. */
export function appRemoteConfigActions() {
  const config = getConfig<VevoAppConfig>(remoteConfigTypes.VEVO_APP_CONFIG);
  if (config) gameLobbyVariables.RemoteConfig.set(config);
  // In the free edition, some of the platform's settings are part of this record.
  setPlatformConfig();
  const deeplink = config?.tournamentDeeplink;
  if (deeplink) sendAction(TOURNAMENT_ACTIONS.SET_TOURNAMENT_DEEPLINK, { deeplink });
}

function applyConfig() {
  store.dispatch(getConfigAction());
  store.dispatch(getAppContentJSON());
  appRemoteConfigActions();
}

/** Doesn't delay the app: until the servers respond, the records of the previous launch apply, or the built-in ones. */
export async function initRemoteConfig() {
  // The second argument is called as soon as the stored records apply.
  const loading = initializeConfigVantor({ ...appRemoteConfigs, ...remoteConfigDefaults }, appRemoteConfigActions);
  // Until `loading` is done, the app shows the built-in texts.
  store.dispatch(getAppContentJSON());
  let hasResponse = await loading;
  applyConfig();
  for (let tries = 0; !hasResponse; tries += 1) {
    await waitForRetry(tries);
    hasResponse = await refreshConfigVantor();
    if (hasResponse) applyConfig();
  }
}

import { onConnectionBack } from '@/device/connectionBack';
import { getAppContentJSON, getConfig, getConfigAction, initializeConfigVantor, renewConfigVantor } from '@/platform';
import { appRemoteConfigs, remoteConfigDefaults } from '@/src/core/configDefaults/remoteConfigDefaults';
import { remoteConfigTypes } from '@/src/core/configDefaults/remoteConfigTypes';
import type { VevoAppConfig } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { setPlatformConfig } from './setPlatformConfig';

const RETRY_DELAYS_MS = [5_000, 30_000, 300_000];

/** Hands the game's own record to those who keep a copy of it. */
export function appRemoteConfigActions() {
  const config = getConfig<VevoAppConfig>(remoteConfigTypes.VEVO_APP_CONFIG);
  if (config) gameLobbyVariables.RemoteConfig.set(config);
  // The platform's settings of the free edition come from this record.
  setPlatformConfig();
  const deeplink = config?.tournamentDeeplink;
  if (deeplink) sendAction(TOURNAMENT_ACTIONS.SET_TOURNAMENT_DEEPLINK, { deeplink });
}

function takeOver() {
  store.dispatch(getConfigAction());
  store.dispatch(getAppContentJSON());
  appRemoteConfigActions();
}

/** Nobody waits for it: until the servers have answered, the stored records count, and the built-in ones. */
export async function initRemoteConfig() {
  const answered = initializeConfigVantor({ ...appRemoteConfigs, ...remoteConfigDefaults }, appRemoteConfigActions);
  store.dispatch(getAppContentJSON());
  let isDone = await answered;
  takeOver();
  // A start over a bad line must not go without them for the whole run.
  for (let tries = 0; !isDone; tries += 1) {
    await connectionBackOrPause(RETRY_DELAYS_MS[tries] ?? RETRY_DELAYS_MS.at(-1));
    isDone = await renewConfigVantor();
    if (isDone) takeOver();
  }
}

const connectionBackOrPause = (pauseMs?: number) =>
  new Promise<void>((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(goOn, pauseMs);
    const stop = onConnectionBack(goOn);
  });

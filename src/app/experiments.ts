import { actionCreator, TorvexPlatform } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { EXPERIMENT, EXPERIMENT_ACTIONS, type Experiment } from '@/src/core/experiment';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { getRequest } from '@/src/network/httpRequest';
import { LOBBY_APIS } from '@/src/network/lobbyApis';
import { MixpanelEvents } from './events';

const CONTROL_GROUP = 'default';
const TIMEOUT_MS = 5_000;

async function fetchExperiments(names: EXPERIMENT[]): Promise<Partial<Record<EXPERIMENT, Experiment>>> {
  const url = `${LOBBY_APIS.EXPERIMENT}?experimentNames=${names.join()}`;
  const result = await getRequest<{ data?: Record<EXPERIMENT, Experiment> }>(url, undefined, TIMEOUT_MS);
  return (!result.isError && result.data?.data) || {};
}

function applyExperiment(name: EXPERIMENT, experiment: Experiment) {
  // The store keeps the first result of a session, for the lobby's analytics. Add cash uses the latest, set below.
  if (store.getState().experiment.loadingExperiment) {
    sendAction(EXPERIMENT_ACTIONS.UPDATE_EXPERIMENT, { [name]: experiment });
  }
  const { experimentName: expName = name, isUserPresent = false, targetGroupName } = experiment;
  const info = { expName, isUserPresent, targetGroupName: `${expName}_${targetGroupName}` };
  if (name === EXPERIMENT.LOBBY_VARIANT) void gameLobbyVariables.setLobbyExperiment(experiment);
  else TorvexPlatform.setAddCashPackExp(targetGroupName !== CONTROL_GROUP, info);
  mixpanelEvent(MixpanelEvents.EXPERIMENT_API, info);
}

/** Fetches and applies the user's group in each experiment. If the request fails, the groups stay as they are. */
export async function callExperimentApiAndSendEvent(names: EXPERIMENT[]) {
  const { userId } = store.getState().authStore;
  const experiments = await fetchExperiments(names);
  // Another user may have signed in during the request.
  if (userId !== store.getState().authStore.userId) return;
  for (const name of names) {
    const experiment = experiments[name];
    if (experiment?.targetGroupName) applyExperiment(name, experiment);
    // The add-cash screen waits for this, whether or not there is a result.
    if (name === EXPERIMENT.ADD_CASH_PACKS) store.dispatch(actionCreator.profileActions.setAddCashExpData());
  }
  sendAction(EXPERIMENT_ACTIONS.STOP_EXPERIMENT_LOADING);
}

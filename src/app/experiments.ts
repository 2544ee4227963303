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
const WAIT_MS = 5_000;

async function fetchExperiments(names: EXPERIMENT[]): Promise<Partial<Record<EXPERIMENT, Experiment>>> {
  const url = `${LOBBY_APIS.EXPERIMENT}?experimentNames=${names.join()}`;
  const result = await getRequest<{ data?: Record<EXPERIMENT, Experiment> }>(url, undefined, WAIT_MS);
  return (!result.isError && result.data?.data) || {};
}

function apply(name: EXPERIMENT, experiment: Experiment) {
  // The first result of a session stays, so that no screen changes under the user's hands.
  if (store.getState().experiment.loadingExperiment) {
    sendAction(EXPERIMENT_ACTIONS.UPDATE_EXPERIMENT, { [name]: experiment });
  }
  const { experimentName: expName = name, isUserPresent = false, targetGroupName } = experiment;
  const info = { expName, isUserPresent, targetGroupName: `${expName}_${targetGroupName}` };
  if (name === EXPERIMENT.LOBBY_VARIANT) void gameLobbyVariables.setLobbyExperiment(experiment);
  else TorvexPlatform.setAddCashPackExp(targetGroupName !== CONTROL_GROUP, info);
  mixpanelEvent(MixpanelEvents.EXPERIMENT_API, info);
}

/** Which group of each experiment the user is in. Without an answer the user is in none. */
export async function callExperimentApiAndSendEvent(names: EXPERIMENT[]) {
  const { userId } = store.getState().authStore;
  const experiments = await fetchExperiments(names);
  // Somebody else may have signed in while the server was thinking.
  if (userId !== store.getState().authStore.userId) return;
  for (const name of names) {
    const experiment = experiments[name];
    if (experiment?.targetGroupName) apply(name, experiment);
    // Whoever waits for it need not wait any longer.
    if (name === EXPERIMENT.ADD_CASH_PACKS) store.dispatch(actionCreator.profileActions.setAddCashExpData());
  }
  sendAction(EXPERIMENT_ACTIONS.STOP_EXPERIMENT_LOADING);
}

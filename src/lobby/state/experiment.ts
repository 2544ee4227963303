import { createReducer } from '@reduxjs/toolkit';
import { EXPERIMENT_ACTIONS, GLOBAL_ACTIONS } from '@/src/core/actionTypes';
import type { GameAction } from '@/src/core/gameActions';

export interface Experiment {
  experimentName?: string;
  /** "default" is the control group. */
  targetGroupName: string;
  isUserPresent?: boolean;
}

export interface ExperimentState {
  lobby_variant: Experiment;
  add_cash_packs: Experiment;
  /** No result has been applied since the start or the last logout: the first one stays. */
  loadingExperiment: boolean;
}

const initialState: ExperimentState = {
  lobby_variant: { targetGroupName: 'expVariant' },
  add_cash_packs: { targetGroupName: 'default' },
  loadingExperiment: true,
};

export const experimentReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(EXPERIMENT_ACTIONS.STOP_EXPERIMENT_LOADING, (state) => {
      state.loadingExperiment = false;
    })
    .addCase(EXPERIMENT_ACTIONS.UPDATE_EXPERIMENT, (_state, { payload }: GameAction<'UPDATE_EXPERIMENT'>) => ({
      ...initialState,
      ...payload,
      loadingExperiment: false,
    }))
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

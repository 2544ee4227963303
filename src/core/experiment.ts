import { createAction, createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from './globalActions';

export enum EXPERIMENT {
  LOBBY_VARIANT = 'lobby_variant',
  ADD_CASH_PACKS = 'add_cash_packs',
}

export interface Experiment {
  experimentName?: string;
  /** "default" is the control group. */
  targetGroupName: string;
  isUserPresent?: boolean;
}

interface ExperimentState extends Record<EXPERIMENT, Experiment> {
  /** No result has been applied since the start or the last logout: the first one stays. */
  loadingExperiment: boolean;
}

export const EXPERIMENT_ACTIONS = {
  UPDATE_EXPERIMENT: createAction<Partial<Record<EXPERIMENT, Experiment>>>('UPDATE_EXPERIMENT'),
  STOP_EXPERIMENT_LOADING: createAction('STOP_EXPERIMENT_LOADING'),
};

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
    .addCase(EXPERIMENT_ACTIONS.UPDATE_EXPERIMENT, (_state, { payload }) => ({
      ...initialState,
      ...payload,
      loadingExperiment: false,
    }))
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

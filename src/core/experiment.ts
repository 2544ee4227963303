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
  /**
   * True until a result has been applied or the first request has ended, counted from the start or the last logout.
   * Later results don't change the groups here.
   */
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

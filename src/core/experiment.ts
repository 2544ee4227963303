import { createAction, createReducer } from '@reduxjs/toolkit';
import { GLOBAL_ACTIONS } from './globalActions';

export enum EXPERIMENT {
  /** Currently not requested from the server: the lobby is the same for all groups. */
  LOBBY_VARIANT = 'lobby_variant',
  /** Whether the deposit screen suggests amounts ("packs"), or only shows what the player's own amount is worth. */
  ADD_CASH_PACKS = 'add_cash_packs',
}

/** The player's group in one A/B test. */
export interface Experiment {
  experimentName?: string;
  /** "default" is the control group. */
  targetGroupName: string;
  /** Whether the player takes part in the test. */
  isUserPresent?: boolean;
}

interface ExperimentState extends Record<EXPERIMENT, Experiment> {
  /**
   * True from the start of the app, or a logout, until groups have been set or the request for them has ended. Don't
   * dispatch UPDATE_EXPERIMENT after that: the first groups of a session count.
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

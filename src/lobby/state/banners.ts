import { createReducer } from '@reduxjs/toolkit';
import { API_STATE, BANNER_ACTIONS, GLOBAL_ACTIONS } from '@/src/core/actionTypes';
import type { GameAction } from '@/src/core/gameActions';

export interface BannersState {
  banners: readonly unknown[];
  loadingBanners: boolean;
}

const initialState: BannersState = { banners: [], loadingBanners: false };

const { UPDATE_BANNER } = BANNER_ACTIONS;

export const bannersReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(`${UPDATE_BANNER}${API_STATE.inProgress}`, (state) => {
      state.loadingBanners = true;
    })
    .addCase(
      `${UPDATE_BANNER}${API_STATE.succeeded}`,
      (_state, { payload }: GameAction<'UPDATE_BANNER_SUCCEEDED'>) => ({
        banners: payload,
        loadingBanners: false,
      }),
    )
    .addCase(`${UPDATE_BANNER}${API_STATE.failed}`, (state) => {
      state.loadingBanners = false;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

// Currently unused: nothing requests these banners. The lobby shows the platform's `OfferBanners` instead.

import { createReducer } from '@reduxjs/toolkit';
import { callActions } from '@/src/core/callActions';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';

export const BANNER_ACTIONS = {
  UPDATE_BANNER: callActions<unknown[]>('UPDATE_BANNER'),
};

interface BannersState {
  banners: readonly unknown[];
  loadingBanners: boolean;
}

const initialState: BannersState = { banners: [], loadingBanners: false };

const { UPDATE_BANNER } = BANNER_ACTIONS;

export const bannersReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(UPDATE_BANNER.inProgress, (state) => {
      state.loadingBanners = true;
    })
    .addCase(UPDATE_BANNER.succeeded, (_state, { payload }) => ({ banners: payload, loadingBanners: false }))
    .addCase(UPDATE_BANNER.failed, (state) => {
      state.loadingBanners = false;
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);

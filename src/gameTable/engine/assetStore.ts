import { createReducer } from '@reduxjs/toolkit';
import { ASSET_STORE_ACTIONS } from '@/src/core/actionTypes';
import { DataState } from '@/src/core/DataState';
import type { GameAction } from '@/src/core/gameActions';

export interface AssetStoreState {
  /** Once loaded, the emoji catalogue itself. */
  EMOJI: DataState | object;
}

const initialState: AssetStoreState = { EMOJI: DataState.Uninitialized };

/** Downloaded assets belong to the phone, not to the user: no logout clears them. */
export const assetStoreReducer = createReducer(initialState, (builder) =>
  builder.addCase(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, (state, { payload }: GameAction<'UPDATE_ASSET_STORE'>) => ({
    ...state,
    ...payload,
  })),
);

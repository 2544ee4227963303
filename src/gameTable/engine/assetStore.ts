import { createAction, createReducer } from '@reduxjs/toolkit';
import { DataState } from '@/src/core/DataState';

/** What the app downloads for the table: so far only the emojis. */
interface AssetStoreState {
  /** The state of the download, or the emoji catalogue itself once it is loaded. */
  EMOJI: DataState | object;
}

export const ASSET_STORE_ACTIONS = {
  UPDATE_ASSET_STORE: createAction<Partial<AssetStoreState>>('UPDATE_ASSET_STORE'),
};

const initialState: AssetStoreState = { EMOJI: DataState.Uninitialized };

/** Downloaded assets belong to the device, not to the user, so a logout doesn't clear them. */
export const assetStoreReducer = createReducer(initialState, (builder) =>
  builder.addCase(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, (state, { payload }) => {
    Object.assign(state, payload);
  }),
);

// Currently unused.

/** Keys of the store's `assetStore`, which has the state of downloaded images such as emoji. */
export const ASSET_VIEW_ID = { EMOJI: 'EMOJI' } as const;

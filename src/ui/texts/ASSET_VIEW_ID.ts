// Currently unused.

/** The keys under which the store keeps the state of downloaded assets. */
export const ASSET_VIEW_ID = { EMOJI: 'EMOJI' } as const;

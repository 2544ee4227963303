/** There is no store to rate the app in. */
export const showStoreReview = async (): Promise<void> => {};

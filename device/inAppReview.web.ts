/** Does nothing, because browsers have no store in which to rate the app. */
export const showStoreReview = async (): Promise<void> => {};

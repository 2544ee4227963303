import { requestReview } from 'expo-store-review';

/** Asks the phone's store to show its rating dialog. The store decides whether it appears. */
export const showStoreReview = (): Promise<void> => requestReview();

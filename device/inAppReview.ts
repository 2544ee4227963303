import { requestReview } from 'expo-store-review';

/** Shows the store's rating dialog. The store decides whether it appears. */
export const showStoreReview = (): Promise<void> => requestReview();

import { requestReview } from 'expo-store-review';

/** The store's own question for a rating. Whether it shows is the store's choice. */
export const showStoreReview = (): Promise<void> => requestReview();

/*
 * Gives `lazyWatcher` a test for the actions that need the affiliate sagas, and a function that
 * imports those sagas.
 */
import { lazyWatcher } from '@/platform/core/store/lazyWatcher';
import {
  downloadMatchReport,
  downloadSummary,
  fetchGameSettlements,
  fetchGameSummary,
  fetchLifetimeSummary,
  fetchPersonalInfo,
  fetchReferralDetails,
  submitApplication,
  uploadUserDocument,
} from './influencerActions';

/**
 * A new request must be listed here too, or its action won't match the test. `clearDocuments`
 * isn't listed, as the reducer handles it.
 */
const HANDLED_TYPES = [
  uploadUserDocument,
  submitApplication,
  fetchLifetimeSummary,
  fetchGameSettlements,
  fetchPersonalInfo,
  fetchGameSummary,
  downloadSummary,
  downloadMatchReport,
  fetchReferralDetails,
].map(({ type }) => type);

/** Loads the sagas of the affiliate programme only when needed, because few players open it. */
export const lazyInfluencerWatcher = () =>
  lazyWatcher(
    ({ type }) => HANDLED_TYPES.includes(type),
    async () => (await import('./watchInfluencerForm')).watchInfluencerForm,
  );

import { watchLater } from '@/platform/core/store/watchLater';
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

const SERVED = [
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

/** Few players open the programme. */
export const watchInfluencerLater = () =>
  watchLater(
    ({ type }) => SERVED.includes(type),
    async () => (await import('./watchInfluencerForm')).watchInfluencerForm,
  );

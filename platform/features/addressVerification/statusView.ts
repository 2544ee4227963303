import { ADDRESS_STATUS_DATA, type CardStatus } from '@/platform/core/identity/addressReasons';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { COLORS } from '@/platform/core/theme/COLORS';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { DocumentRecord } from './calls';
import type { StatusParams } from './routes';

/** Decides what the status screen shows: `statusData` chooses the case, and `statusView` describes its display. */

const text = textsOf('verificationStatus');

/** The badge on the document. "semiError" stands for a problem that the player may accept. */
export type StatusMark = 'loader' | 'error' | 'semiError' | 'checkMark';

/** The fields of a document as shown on its card. */
export interface CardData {
  name?: string;
  state?: string;
  aadharNumber?: string;
  dob?: string;
  voterId?: string;
  lottieType?: StatusMark;
  /** Which fields caused the rejection. */
  cardStatus?: CardStatus;
  /** The card shows the state on the document, which is not the one that the player selected. */
  isStateMisMatch?: boolean;
}

interface StatusData extends CardData {
  heading?: string;
  subHeading?: string;
  subHeadingColor?: string;
  hasSupportText?: boolean;
  isError?: boolean;
  /** The document is still in review. */
  isLoading?: boolean;
}

export const DIGI_LOKER_SERVER_ERROR: StatusData = {
  heading: 'We could not connect with the DigiLocker server, try again in some time.',
  hasSupportText: true,
  isError: true,
  lottieType: 'error',
};
export const USER_DENY_ERROR: StatusData = {
  heading: 'Something went wrong, try again.',
  hasSupportText: true,
  isError: true,
  lottieType: 'error',
};
const STATE_MIS_MATCH_ERROR: StatusData = {
  heading: 'State mismatch! Would you like to proceed with the detected state?',
  subHeading: 'There is a mismatch between the state selected and the state in your Voter ID.',
  hasSupportText: true,
  isError: true,
  cardStatus: { isStateIssue: true },
};
const STATE_BANNED_ERROR: StatusData = {
  heading: 'The ID submitted belongs to a banned state.',
  subHeading: 'Cash games are not allowed in your state as per govt policies.',
  hasSupportText: true,
  isError: true,
  cardStatus: { isStateIssue: true },
};

/** Whether the screen's parameters already contain the outcome, so that the server isn't asked for a verdict. */
export const hasKnownVerdict = (params: StatusParams): boolean =>
  Boolean(
    params.isServerError ||
      params.fromLandingScreen ||
      params.hasUserDenied ||
      params.isStateMisMatch ||
      params.isBannedState,
  );

function verdictData(params: StatusParams, record: DocumentRecord): StatusData {
  const document: StatusData = {
    aadharNumber: record.aadharNumber,
    dob: record.dob,
    name: params.name || record.name || record.data?.name,
    state: params.selectedState || record.state || record.data?.state,
    voterId: params.voterId || record.voterId,
  };
  switch (record.status) {
    case VERIFICATION_STATUS.VERIFIED:
      return {
        ...document,
        heading: text(params.fromAadharScreen ? 'aadharVerified' : 'voterVerified'),
        subHeading: text('successSubHeading'),
        lottieType: 'checkMark',
      };
    case VERIFICATION_STATUS.MANUAL_REVIEW:
      return {
        ...document,
        heading: text('inProgress'),
        subHeading: text('subHeading'),
        subHeadingColor: COLORS.orange2,
        hasSupportText: true,
        isLoading: true,
        lottieType: 'loader',
      };
    case VERIFICATION_STATUS.REJECTED:
      return {
        ...document,
        ...ADDRESS_STATUS_DATA[record.reasonCode ?? 0],
        hasSupportText: true,
        isError: true,
        lottieType: 'error',
      };
    // The server has given no verdict.
    default:
      return USER_DENY_ERROR;
  }
}

function statusData(params: StatusParams, record: DocumentRecord): StatusData {
  const extracted = { name: params.name, voterId: params.voterId, state: params.extractedState };
  if (params.isServerError) return DIGI_LOKER_SERVER_ERROR;
  if (params.hasUserDenied) return USER_DENY_ERROR;
  if (params.isStateMisMatch) {
    return { ...STATE_MIS_MATCH_ERROR, ...extracted, lottieType: 'semiError', isStateMisMatch: true };
  }
  if (params.isBannedState) return { ...STATE_BANNED_ERROR, ...extracted, lottieType: 'error' };
  return verdictData(params, record);
}

/** Which document to picture. If a field is missing, the picture of an unreadable card is shown instead. */
function cardKind({ fromAadharScreen, fromVoterScreen }: StatusParams, data: StatusData) {
  const { name, state, aadharNumber, dob, voterId } = data;
  if (fromAadharScreen && name && state && aadharNumber && dob) return 'aadhar';
  if (fromVoterScreen && name && state && voterId) return 'voter';
  return 'unreadable';
}

export interface StatusView {
  card: 'aadhar' | 'voter' | 'unreadable';
  document: CardData;
  heading?: string;
  subHeading?: string;
  subHeadingColor?: string;
  hasSupportText: boolean;
  /** The action that the footer offers. */
  footer: 'claim' | 'continue' | 'okay' | 'acceptState' | 'retry';
  /** Whether the screen closes automatically after a countdown. */
  isRedirecting: boolean;
}

function footerOf({ isError, isLoading, isStateMisMatch }: StatusData, hasReward: boolean): StatusView['footer'] {
  if (isStateMisMatch) return 'acceptState';
  if (isError) return 'retry';
  if (isLoading) return 'okay';
  return hasReward ? 'claim' : 'continue';
}

/** Returns what the screen shows. `hasReward`: the player can claim a mission's reward for the verification. */
export function statusView(params: StatusParams, record: DocumentRecord = {}, hasReward = false): StatusView {
  const data = statusData(params, record);
  const footer = footerOf(data, hasReward);
  return {
    card: cardKind(params, data),
    document: data,
    heading: record.remark || data.heading || record.displayMessage,
    subHeading: data.subHeading,
    subHeadingColor: data.subHeadingColor,
    hasSupportText: Boolean(data.hasSupportText),
    footer,
    isRedirecting: footer === 'continue',
  };
}

import { fitted } from '@/platform';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import type { LobbyResult } from '@/src/network/httpRequest';
import type { BattleReply } from '@/src/network/lobbyCalls';

const { SUCCESS, ERROR, ALREADY_SEARCH_OR_MATCH_RUNNING } = JOIN_STATUS_CODES;

/** Its codes and ids may come as texts or as numbers. */
const ANSWER = { statusCode: 0, message: '', shouldExit: true, data: { templateId: '' } };

const isAnswered = (result: LobbyResult<BattleReply>): result is { isError: false; data: BattleReply } =>
  !result.isError && Boolean(result.data) && typeof result.data === 'object' && !result.data.err;

interface Outcome {
  /** For the player. */
  message?: string;
  statusCode?: number;
  /** A new line tells what really runs. */
  reconnects?: boolean;
}

interface JoinOutcome extends Outcome {
  isSearching: boolean;
  /** The answer is missing or useless: the server may search all the same. */
  isUnknown?: boolean;
}

export function joinOutcome(result: LobbyResult<BattleReply>, battleId: number | string): JoinOutcome {
  if (!isAnswered(result)) {
    return { isSearching: false, isUnknown: true, message: 'Game join failed. Please try again.' };
  }
  const { statusCode, message, shouldExit, data } = fitted(ANSWER, result.data.data) ?? {};
  if (shouldExit) return { isSearching: false, message };
  if (statusCode === SUCCESS) return { isSearching: true, statusCode };
  if (statusCode !== ALREADY_SEARCH_OR_MATCH_RUNNING) return { isSearching: false, message, statusCode };
  return data?.templateId === String(battleId)
    ? { isSearching: true, reconnects: true, statusCode }
    : { isSearching: false, reconnects: true, message, statusCode };
}

interface LeaveOutcome extends Outcome {
  hasLeft: boolean;
  /** The server has not confirmed anything. */
  isUnknown?: boolean;
}

export function leaveOutcome(result: LobbyResult<BattleReply>): LeaveOutcome {
  if (!isAnswered(result)) {
    return { hasLeft: false, isUnknown: true, message: 'Game leave failed. Please try again.' };
  }
  const { status, data } = result.data;
  // The player may go, but the search may run on. Even a call that went well can carry an empty list.
  if (Array.isArray(status?.errors) && status.errors.length > 0) return { hasLeft: true, isUnknown: true };
  const { statusCode, message } = fitted(ANSWER, data) ?? {};
  if (statusCode === SUCCESS) return { hasLeft: true, statusCode };
  return { hasLeft: false, message, statusCode, reconnects: statusCode === ERROR };
}

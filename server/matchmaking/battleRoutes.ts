import type { Response } from 'express';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { parseSeenTerms } from './seenTerms';

interface Outcome {
  statusCode: JOIN_STATUS_CODES;
  message?: string;
  templateId?: number;
}

/** Sent without a list of errors: the app takes even an empty one for a failure. */
const sendOutcome = (response: Response, { statusCode, message = '', templateId }: Outcome) =>
  void response.json({
    status: { success: statusCode === JOIN_STATUS_CODES.SUCCESS },
    data: { statusCode, message, shouldExit: false, data: { templateId: String(templateId ?? '') } },
  });

const UNKNOWN = { statusCode: JOIN_STATUS_CODES.ERROR, message: 'This battle is no longer on offer.' };
const TOO_LATE = { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED, message: 'Your match has already been found.' };

/** Starts and cancels the search for a battle. Everything after that is sent over the lobby socket. */
export const battleRoutes: Feature = (world, app) => {
  const { clock, lobbySocket, searches, templates, sessions } = world;
  const signedIn = requireSession(world, 401);
  /** The last accepted join of each user, by the id that the app gave it. */
  const joinIds = new Map<number, number>();
  /** Joins that were cancelled already. On a slow network, a join may arrive after its cancellation. */
  const leftJoins = new Set<string>();

  /** `leftMsAgo` is sent by an app that has cancelled before but got no response. */
  const leave = (userId: number, battleId: unknown, joinId: number, leftMsAgo?: number) => {
    if (joinId) leftJoins.add(`${userId} ${joinId}`);
    const lastJoinId = joinIds.get(userId) ?? 0;
    const isThisJoin = joinId > 0 && lastJoinId === joinId;
    // Ids increase. If the id is a later one, whose join has not arrived, the player wants to be in no search at all.
    const isOlderJoin = joinId > 0 && joinId < lastJoinId;
    if (isOlderJoin && leftMsAgo !== undefined) return false;
    // A search that started after the cancellation is another one, unless its join was only late.
    return searches.leave(userId, Number(battleId), isThisJoin ? undefined : clock.now() - (leftMsAgo ?? 0));
  };

  app.post('/api/casual/v3/battleJoin', signedIn, readJson, (request, response) => {
    const template = templates.find(request.body?.id);
    const { userId } = response.locals;
    const sid = String(sidOf(request));
    const joinId = Number(request.body?.joinId);
    if (leftJoins.has(`${userId} ${joinId}`))
      return sendOutcome(response, { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED });
    const isOffered = template && !(template.fee > 0 && sessions.isFreeApp(sid));
    if (!isOffered) return sendOutcome(response, UNKNOWN);
    const refusal = searches.join(userId, template, sid, parseSeenTerms(request.body.seen));
    if (searches.isOn(userId, template.id)) {
      joinIds.set(userId, joinId);
      lobbySocket.markSearchWindow(userId, sid);
    }
    sendOutcome(response, refusal ?? { statusCode: JOIN_STATUS_CODES.SUCCESS, templateId: template.id });
  });

  lobbySocket.onOpen((userId, { searchParams }) => {
    const [left, joinId, leftMsAgo] = ['left', 'joinId', 'leftMsAgo'].map((name) => searchParams.get(name));
    if (left) leave(userId, left, Number(joinId), Number(leftMsAgo));
  });

  // The app's `gameID` is the template's id.
  app.post('/api/casual/v3/battleLeave', signedIn, readJson, (request, response) => {
    const { userId } = response.locals;
    const { gameID, joinId = 0, leftMsAgo } = request.body ?? {};
    // A cancellation can arrive late, when a new search has already started.
    const isLeft = leave(userId, gameID, Number(joinId), leftMsAgo === undefined ? undefined : Number(leftMsAgo));
    const { state } = searches.statusOf(userId);
    // A user without a search has what they asked for: the app sometimes sends this call just to be sure.
    if (isLeft || state === 'idle') return sendOutcome(response, { statusCode: JOIN_STATUS_CODES.SUCCESS });
    sendOutcome(response, state === 'matched' ? TOO_LATE : { statusCode: JOIN_STATUS_CODES.TEMPLATE_MISMATCH });
  });
};

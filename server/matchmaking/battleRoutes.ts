import type { Response } from 'express';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { seenIn } from './seenTerms';

interface Outcome {
  statusCode: JOIN_STATUS_CODES;
  message?: string;
  templateId?: number;
}

/** No list of errors: the app takes even an empty one for a failure. */
const answer = (response: Response, { statusCode, message = '', templateId }: Outcome) =>
  void response.json({
    status: { success: statusCode === JOIN_STATUS_CODES.SUCCESS },
    data: { statusCode, message, shouldExit: false, data: { templateId: String(templateId ?? '') } },
  });

const UNKNOWN = { statusCode: JOIN_STATUS_CODES.ERROR, message: 'This battle is no longer on offer.' };
const TOO_LATE = { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED, message: 'Your match has already been found.' };

/** Into the search for a battle, and out of it. What follows comes over the lobby line. */
export const battleRoutes: Feature = (world, app) => {
  const { clock, line, searches, templates, sessions } = world;
  const signedIn = requireSession(world, 401);
  /** Of each user the join that was let in last, by the id that the app gave it. */
  const joinIds = new Map<number, number>();
  /** A slow network may bring a join after its leave. */
  const leftJoins = new Set<string>();

  /** `leftMsAgo` is told by who left before, and has heard no answer. */
  const leave = (userId: number, battleId: unknown, joinId: number, leftMsAgo?: number) => {
    if (joinId) leftJoins.add(`${userId} ${joinId}`);
    const lastJoinId = joinIds.get(userId) ?? 0;
    const isThisJoin = joinId > 0 && lastJoinId === joinId;
    // The ids grow. Who names a later join, which has not come, wants to be in no search at all.
    const isOlderJoin = joinId > 0 && joinId < lastJoinId;
    if (isOlderJoin && leftMsAgo !== undefined) return false;
    // What has begun later is another search, unless its join was only late.
    return searches.leave(userId, Number(battleId), isThisJoin ? undefined : clock.now() - (leftMsAgo ?? 0));
  };

  app.post('/api/casual/v3/battleJoin', signedIn, readJson, (request, response) => {
    const template = templates.find(request.body?.id);
    const { userId } = response.locals;
    const sid = String(sidOf(request));
    const joinId = Number(request.body?.joinId);
    if (leftJoins.has(`${userId} ${joinId}`))
      return answer(response, { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED });
    const isOffered = template && !(template.fee > 0 && sessions.isFreeApp(sid));
    if (!isOffered) return answer(response, UNKNOWN);
    const refusal = searches.join(userId, template, sid, seenIn(request.body.seen));
    if (searches.isOn(userId, template.id)) {
      joinIds.set(userId, joinId);
      line.noteSearch(userId, sid);
    }
    answer(response, refusal ?? { statusCode: JOIN_STATUS_CODES.SUCCESS, templateId: template.id });
  });

  line.onOpen((userId, { searchParams }) => {
    const [left, joinId, leftMsAgo] = ['left', 'joinId', 'leftMsAgo'].map((name) => searchParams.get(name));
    if (left) leave(userId, left, Number(joinId), Number(leftMsAgo));
  });

  // What the app calls the game's id is the template's.
  app.post('/api/casual/v3/battleLeave', signedIn, readJson, (request, response) => {
    const { userId } = response.locals;
    const { gameID, joinId = 0, leftMsAgo } = request.body ?? {};
    // A leave can come late, when a new search has begun.
    const isLeft = leave(userId, gameID, Number(joinId), leftMsAgo === undefined ? undefined : Number(leftMsAgo));
    const { state } = searches.statusOf(userId);
    // Who does not search any more has what was asked for: the app also leaves to be sure.
    if (isLeft || state === 'idle') return answer(response, { statusCode: JOIN_STATUS_CODES.SUCCESS });
    answer(response, state === 'matched' ? TOO_LATE : { statusCode: JOIN_STATUS_CODES.TEMPLATE_MISMATCH });
  });
};

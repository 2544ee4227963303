import type { Response } from 'express';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';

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

  app.post('/api/casual/v3/battleJoin', signedIn, readJson, (request, response) => {
    const template = templates.find(request.body?.id);
    const { userId } = response.locals;
    const sid = String(sidOf(request));
    const isOffered = template && !(template.fee > 0 && sessions.isFreeApp(sid));
    if (!isOffered) return answer(response, UNKNOWN);
    const refusal = searches.join(userId, template, sid);
    if (searches.isOn(userId, template.id)) line.noteSearch(userId, sid);
    answer(response, refusal ?? { statusCode: JOIN_STATUS_CODES.SUCCESS, templateId: template.id });
  });

  line.onOpen((userId, { searchParams }) => {
    const leftAt = clock.now() - Number(searchParams.get('leftMsAgo'));
    if (searchParams.has('left')) searches.leave(userId, Number(searchParams.get('left')), leftAt);
  });

  // What the app calls the game's id is the template's.
  app.post('/api/casual/v3/battleLeave', signedIn, readJson, (request, response) => {
    const { userId } = response.locals;
    const { gameID, leftMsAgo = 0 } = request.body ?? {};
    // A leave can come late, when a new search has begun.
    const isLeft = searches.leave(userId, Number(gameID), clock.now() - Number(leftMsAgo));
    const { state } = searches.statusOf(userId);
    // Who does not search any more has what was asked for: the app also leaves to be sure.
    if (isLeft || state === 'idle') return answer(response, { statusCode: JOIN_STATUS_CODES.SUCCESS });
    answer(response, state === 'matched' ? TOO_LATE : { statusCode: JOIN_STATUS_CODES.TEMPLATE_MISMATCH });
  });
};

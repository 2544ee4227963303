import type { Response } from 'express';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { parseSeenTerms } from './seenTerms';

interface JoinOutcome {
  statusCode: JOIN_STATUS_CODES;
  message?: string;
  templateId?: number;
}

const sendOutcome = (response: Response, { statusCode, message = '', templateId }: JoinOutcome) =>
  void response.json({
    status: { success: statusCode === JOIN_STATUS_CODES.SUCCESS },
    data: { statusCode, message, shouldExit: false, data: { templateId: String(templateId ?? '') } },
  });

const NOT_ON_OFFER = { statusCode: JOIN_STATUS_CODES.ERROR, message: 'This battle is no longer on offer.' };
const TOO_LATE = { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED, message: 'Your match has already been found.' };

/** Ids arrive as numbers or strings. Returns NaN for anything else, as `Number` throws for some records. */
const numberOf = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? Number(value) : Number.NaN;

/**
 * The calls that start and cancel the search for a battle.
 *
 * On a slow network, they may arrive late, twice or in the wrong order. So each join has a higher `joinId` than the
 * last, and a cancellation contains the id of the join that it cancels. In the background, the app repeats it until it
 * is answered, and adds the time that has passed since (`leftMsAgo`).
 */
export const battleRoutes: Feature = (world, app) => {
  const { clock, lobbySocket, searches, templates, sessions } = world;
  const signedIn = requireSession(world, 401);
  /** The id of each user's last accepted join. */
  const lastJoinIds = new Map<number, number>();
  /** Joins that were cancelled, by user and id. They are refused if they arrive after their cancellation. */
  const cancelledJoins = new Set<string>();

  const cancelSearch = (userId: number, battleId: number, joinId: number, leftMsAgo?: number) => {
    if (joinId) cancelledJoins.add(`${userId} ${joinId}`);
    const lastJoinId = lastJoinIds.get(userId) ?? 0;
    const isLastJoin = joinId > 0 && lastJoinId === joinId;
    const isOlderJoin = joinId > 0 && joinId < lastJoinId;
    // In the background, the cancellation of an earlier join must not end the search that the player has started since.
    // Otherwise it does, because it may come from another device, which knows only the id of its own join.
    if (isOlderJoin && leftMsAgo !== undefined) return false;
    // If the cancelled join is not the last one, perhaps because it has not arrived yet, the time decides: the player
    // wants no search from before the cancellation, but a later one is another matter.
    const leftAt = isLastJoin ? undefined : clock.now() - (leftMsAgo ?? 0);
    return searches.leave(userId, battleId, leftAt);
  };

  app.post('/api/casual/v3/battleJoin', signedIn, readJson, (request, response) => {
    const template = templates.find(numberOf(request.body?.id));
    const { userId } = response.locals;
    const sid = String(sidOf(request));
    const joinId = numberOf(request.body?.joinId);
    // The app has left this search already, so any refusal will do.
    if (cancelledJoins.has(`${userId} ${joinId}`))
      return sendOutcome(response, { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED });
    const isOffered = template && !(template.fee > 0 && sessions.isFreeApp(sid));
    if (!isOffered) return sendOutcome(response, NOT_ON_OFFER);
    const refusal = searches.join(userId, template, sid, parseSeenTerms(request.body.seen));
    if (searches.isSearching(userId, template.id)) {
      lastJoinIds.set(userId, joinId);
      lobbySocket.endGracePeriods(userId, sid);
    }
    sendOutcome(response, refusal ?? { statusCode: JOIN_STATUS_CODES.SUCCESS, templateId: template.id });
  });

  // The URL of a new lobby socket can contain cancellations as well, each with all three parameters.
  lobbySocket.onOpen((userId, { searchParams }) => {
    const joinIds = searchParams.getAll('joinId');
    const delays = searchParams.getAll('leftMsAgo');
    for (const [index, battleId] of searchParams.getAll('left').entries()) {
      cancelSearch(userId, Number(battleId), Number(joinIds[index] ?? 0), Number(delays[index]));
    }
  });

  // The app's `gameID` is the template's id.
  app.post('/api/casual/v3/battleLeave', signedIn, readJson, (request, response) => {
    const { userId } = response.locals;
    const { gameID, joinId = 0, leftMsAgo } = request.body ?? {};
    const isCancelled = cancelSearch(
      userId,
      numberOf(gameID),
      numberOf(joinId),
      leftMsAgo === undefined ? undefined : numberOf(leftMsAgo),
    );
    const { state } = searches.statusOf(userId);
    // The app sometimes sends this call just to be sure, without a search.
    if (isCancelled || state === 'idle') return sendOutcome(response, { statusCode: JOIN_STATUS_CODES.SUCCESS });
    sendOutcome(response, state === 'matched' ? TOO_LATE : { statusCode: JOIN_STATUS_CODES.TEMPLATE_MISMATCH });
  });
};

import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import type { SearchEnd } from '../matchmaking/Searches';
import { matchStatus } from './matchStatus';
import { notifyContest, notifySearchers, notifyStatus, notifyText } from './notifyPlayers';

/** A made-up number of other players online, besides those on this server. */
const GUESTS_ONLINE = 1_240;

/** Sends the lobby messages that depend on players: the status of their own search, and that somebody is waiting. */
export const searchEvents: Feature = (world) => {
  const { lobbySocket, searches, sessions } = world;

  /** Why a search has ended, for players who were offline when it did. */
  const unsent = new Map<number, SearchEnd>();
  searches.onStatus((userId, ended) => {
    if (ended && !lobbySocket.isAwake(userId)) unsent.set(userId, ended);
    else unsent.delete(userId);
    notifyStatus(world, userId, ended);
  });
  searches.onRoom((template) => {
    const { contest, hasGuests, id, searchSeconds } = template;
    if (contest) notifyContest(world, template);
    notifySearchers(world, template);
    const isWaiting = searches.countOn(id) > 0;
    if (!hasGuests) notifyText(world, template, isWaiting ? 'Player waiting' : '', isWaiting ? searchSeconds : 0);
  });
  world.ledger.onMove((userId) => lobbySocket.send(userId, MessageType.BALANCE_UPDATE, {}));
  lobbySocket.onAwake((userId) => searches.retryMatch(userId));
  lobbySocket.on(MessageType.PING_REQUEST, (userId) =>
    searches.endIfElsewhere(userId, (sid) => lobbySocket.isElsewhere(userId, sid)),
  );
  sessions.onEnded((sid) => searches.endSession(sid));

  lobbySocket.on(MessageType.RECONN, (userId, _body, connection) => {
    const ended = unsent.get(userId);
    unsent.delete(userId);
    lobbySocket.send(connection, MessageType.BATTLE_MATCH_STATUS, (origin) =>
      matchStatus(world, userId, origin, ended),
    );
  });
  lobbySocket.on(MessageType.ONLINE_COUNT_REQUEST, (_userId, _body, connection) => {
    const onlinePlayerCount = GUESTS_ONLINE + lobbySocket.players().length;
    lobbySocket.send(connection, MessageType.ONLINE_COUNT_RESPONSE, { onlinePlayerCount });
  });
};

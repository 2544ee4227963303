import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import type { SearchEnd } from '../matchmaking/Searches';
import { matchStatus } from './matchStatus';
import { notifyContest, notifySearchers, notifyStatus, showTileText } from './notifyPlayers';

/** A made-up number of other players online, besides those on this server. */
const GUESTS_ONLINE = 1_240;

/** Sends the lobby messages that players cause: changes of searches, matches and balances. */
export const searchEvents: Feature = (world) => {
  const { lobbySocket, searches, sessions } = world;

  /** By player: why their search ended while they were offline. They get the reason when they reconnect. */
  const unsentReasons = new Map<number, SearchEnd>();
  searches.onStatus((userId, ended) => {
    if (ended && !lobbySocket.isAwake(userId)) unsentReasons.set(userId, ended);
    else unsentReasons.delete(userId);
    notifyStatus(world, userId, ended);
  });
  // Called when somebody joins or leaves a search.
  searches.onRoom((template) => {
    const { contest, hasGuests, id, searchSeconds } = template;
    if (contest) notifyContest(world, template);
    notifySearchers(world, template);
    const isWaiting = searches.searchCount(id) > 0;
    // Without bots, a search needs other people: the battle's tile tells them that somebody is waiting.
    if (!hasGuests) showTileText(world, template, isWaiting ? 'Player waiting' : '', isWaiting ? searchSeconds : 0);
  });
  world.ledger.onMove((userId) => lobbySocket.send(userId, MessageType.BALANCE_UPDATE, {}));
  // Players who are offline or in another app are not matched. Try again once they are back.
  lobbySocket.onAwake((userId) => searches.retryMatch(userId));
  sessions.onEnded((sid) => searches.endSession(sid));

  lobbySocket.on(MessageType.RECONN, (userId, _body, connection) => {
    const ended = unsentReasons.get(userId);
    unsentReasons.delete(userId);
    lobbySocket.send(connection, MessageType.BATTLE_MATCH_STATUS, (origin) =>
      matchStatus(world, userId, origin, ended),
    );
  });
  lobbySocket.on(MessageType.ONLINE_COUNT_REQUEST, (_userId, _body, connection) => {
    const onlinePlayerCount = GUESTS_ONLINE + lobbySocket.players().length;
    lobbySocket.send(connection, MessageType.ONLINE_COUNT_RESPONSE, { onlinePlayerCount });
  });
};

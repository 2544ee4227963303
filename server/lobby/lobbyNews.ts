import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import type { SearchEnd } from '../matchmaking/Searches';
import { matchStatus } from './matchStatus';
import { tellContest, tellSearchers, tellStatus, tellText } from './tellPlayers';

/** Everybody else who plays here, besides the people on this machine. */
const GUESTS_ONLINE = 1_240;

/** What the lobby line tells because of people: of their own search, and that somebody waits. */
export const lobbyNews: Feature = (world) => {
  const { line, searches, sessions } = world;

  /** Why a search has ended whose player could not hear it. */
  const unheard = new Map<number, SearchEnd>();
  searches.onStatus((userId, ended) => {
    if (ended && !line.isAwake(userId)) unheard.set(userId, ended);
    else unheard.delete(userId);
    tellStatus(world, userId, ended);
  });
  searches.onRoom((template) => {
    const { contest, hasGuests, id, searchSeconds } = template;
    if (contest) tellContest(world, template);
    tellSearchers(world, template);
    const isWaiting = searches.countOn(id) > 0;
    if (!hasGuests) tellText(world, template, isWaiting ? 'Player waiting' : '', isWaiting ? searchSeconds : 0);
  });
  world.ledger.onMove((userId) => line.tell(userId, MessageType.BALANCE_UPDATE, {}));
  line.onAwake((userId) => searches.wake(userId));
  line.on(MessageType.PING_REQUEST, (userId) => searches.follow(userId, (sid) => line.isElsewhere(userId, sid)));
  sessions.onEnded((sid) => searches.endSession(sid));

  line.on(MessageType.RECONN, (userId, _body, connection) => {
    const ended = unheard.get(userId);
    unheard.delete(userId);
    line.tell(connection, MessageType.BATTLE_MATCH_STATUS, (origin) => matchStatus(world, userId, origin, ended));
  });
  line.on(MessageType.ONLINE_COUNT_REQUEST, (_userId, _body, connection) => {
    const onlinePlayerCount = GUESTS_ONLINE + line.players().length;
    line.tell(connection, MessageType.ONLINE_COUNT_RESPONSE, { onlinePlayerCount });
  });
};

import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import { prizePool } from '../match/prizePool';
import type { Connection } from '../sockets/socketHub';
import type { NextMatchEvent, Tournament } from './Tournament';

/** Sends the lobby messages about a tournament's rounds to its players, and again after a reconnection or a battle. */
export const roundEvents: Feature = ({ clock, lobbySocket, searches, tournaments }) => {
  /** Users who were offline when a tournament ended for them, perhaps with a prize. */
  const uninformedOfEnd = new Set<number>();

  const sendNextMatch = (to: number | Connection, event: NextMatchEvent, tournament: Tournament) => {
    const { id, plan, currentRoundNo, roundName } = tournament;
    const currentRound = roundName(currentRoundNo);
    const nextRound = roundName(currentRoundNo + 1);
    const tourInfo = {
      gameId: plan.gameId,
      gameName: 'Zave',
      tournamentName: plan.name,
      roundName: event.what === 'table' ? currentRound : nextRound,
      tournamentId: id,
      prizeAmount: prizePool(plan),
    };
    if (event.what === 'table') {
      return lobbySocket.send(to, MessageType.TOURNAMENT_ROUND_START, (origin) => ({
        battleUrl: origin.replace(/^http/, 'ws') + event.socketPath,
        tourInfo,
      }));
    }
    const timeToStart = event.startsAt - clock.now();
    if (event.what === 'bye') {
      return lobbySocket.send(to, MessageType.TOURNAMENT_BYE, { currentRound, nextRound, timeToStart, tourInfo });
    }
    const message = `${nextRound} of ${plan.name} is about to start`;
    lobbySocket.send(to, MessageType.TOURNAMENT_NOTIFICATION, { tourInfo, timeToStart, message });
  };

  /** Sends what the user should know about their next match right now, to all their devices or to one connection. */
  const sendCurrentEvent = (userId: number, to: number | Connection = userId) => {
    const current = tournaments.takeEventFor(userId);
    if (current) sendNextMatch(to, current.event, current.tournament);
  };

  const sendEnd = (userId: number) => {
    lobbySocket.send(userId, MessageType.TOURNAMENT_ENDED_FOR_USER, {});
    // On this message, the app forgets the rounds of all tournaments, so send it the next one again.
    if (lobbySocket.isAwake(userId)) sendCurrentEvent(userId);
    else uninformedOfEnd.add(userId);
  };

  tournaments.onRound((userId, event, tournament) => {
    if (event.what === 'ended') sendEnd(userId);
    else sendNextMatch(userId, event, tournament);
  });
  // A search or battle may have ended, during which `takeEventFor` returned nothing. It returns a bye only once, so it
  // must not be called while the player is offline.
  searches.onStatus((userId) => {
    if (lobbySocket.isAwake(userId)) sendCurrentEvent(userId);
  });
  lobbySocket.on(MessageType.RECONN, (userId, _body, connection) => {
    if (uninformedOfEnd.delete(userId)) sendEnd(userId);
    else sendCurrentEvent(userId, connection);
  });
};

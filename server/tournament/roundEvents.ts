import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import { prizePool } from '../match/prizePool';
import type { Connection } from '../sockets/socketHub';
import type { RoundEvent, Tournament } from './Tournament';

/** Sends the lobby messages about a tournament's rounds to its players. */
export const roundEvents: Feature = ({ clock, lobbySocket, searches, tournaments }) => {
  /** Players who were offline when a tournament ended for them, perhaps with a prize. */
  const unsent = new Map<number, Tournament>();
  const notify = (to: number | Connection, event: RoundEvent, tournament: Tournament) => {
    const { id, plan, currentRoundNo, roundName } = tournament;
    const next = roundName(currentRoundNo + 1);
    const tourInfo = {
      gameId: plan.gameId,
      gameName: 'Zave',
      tournamentName: plan.name,
      roundName: event.what === 'table' ? roundName(currentRoundNo) : next,
      tournamentId: id,
      prizeAmount: prizePool(plan),
    };
    switch (event.what) {
      case 'soon': {
        const timeToStart = event.startsAt - clock.now();
        const message = `${next} of ${plan.name} is about to start`;
        return lobbySocket.send(to, MessageType.TOURNAMENT_NOTIFICATION, { tourInfo, timeToStart, message });
      }
      case 'table':
        return lobbySocket.send(to, MessageType.TOURNAMENT_ROUND_START, (origin) => ({
          battleUrl: origin.replace(/^http/, 'ws') + event.socketPath,
          tourInfo,
        }));
      case 'bye': {
        const timeToStart = event.startsAt - clock.now();
        const currentRound = roundName(currentRoundNo);
        return lobbySocket.send(to, MessageType.TOURNAMENT_BYE, {
          currentRound,
          nextRound: next,
          timeToStart,
          tourInfo,
        });
      }
      case 'ended':
        lobbySocket.send(to, MessageType.TOURNAMENT_ENDED_FOR_USER, {});
        // On this message, the app forgets the rounds of all tournaments, so send the others again.
        if (typeof to !== 'number') return;
        if (lobbySocket.isAwake(to)) sendDueEvent(to, to);
        else unsent.set(to, tournament);
    }
  };
  const sendDueEvent = (userId: number, to: number | Connection) => {
    const due = tournaments.takeEventFor(userId);
    if (due) notify(to, due.event, due.tournament);
  };

  /** Some updates are returned only once. Players who are offline get them on reconnecting. */
  const sendDueEventIfOnline = (userId: number) => lobbySocket.isAwake(userId) && sendDueEvent(userId, userId);

  tournaments.onRound(notify);
  // Sends what was held back during a battle. The player's table may already be open.
  searches.onStatus(sendDueEventIfOnline);
  lobbySocket.on(MessageType.RECONN, (userId, _body, connection) => sendDueEvent(userId, connection));
  // The app opens a result at once. Only screens where it covers no payment, form or match request the online count.
  lobbySocket.on(MessageType.ONLINE_COUNT_REQUEST, (userId, _body, connection) => {
    const ended = unsent.get(userId);
    unsent.delete(userId);
    if (ended) notify(userId, { what: 'ended' }, ended);
    const missed = tournaments.takeMissedResultFor(userId);
    if (missed) notify(connection, missed.event, missed.tournament);
  });
};

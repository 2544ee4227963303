import { MessageType } from '@/protocol/lobbyValues';
import type { Feature } from '../Feature';
import { prizePool } from '../match/prizePool';
import type { Connection } from '../sockets/socketHub';
import type { RoundNews, Tournament } from './Tournament';

/** What the lobby line tells the players of a tournament. */
export const rounds: Feature = ({ clock, line, searches, tournaments }) => {
  /** Who slept when a tournament ended for them, perhaps with money. */
  const unheard = new Map<number, Tournament>();
  const tell = (to: number | Connection, news: RoundNews, tournament: Tournament) => {
    const { id, plan, currentRoundNo, roundName } = tournament;
    const next = roundName(currentRoundNo + 1);
    const tourInfo = {
      gameId: plan.gameId,
      gameName: 'Zave',
      tournamentName: plan.name,
      roundName: news.what === 'table' ? roundName(currentRoundNo) : next,
      tournamentId: id,
      prizeAmount: prizePool(plan),
    };
    switch (news.what) {
      case 'soon': {
        const timeToStart = news.startsAt - clock.now();
        const message = `${next} of ${plan.name} is about to start`;
        return line.tell(to, MessageType.TOURNAMENT_NOTIFICATION, { tourInfo, timeToStart, message });
      }
      case 'table':
        return line.tell(to, MessageType.TOURNAMENT_ROUND_START, (origin) => ({
          battleUrl: origin.replace(/^http/, 'ws') + news.socketPath,
          tourInfo,
        }));
      case 'bye': {
        const timeToStart = news.startsAt - clock.now();
        const currentRound = roundName(currentRoundNo);
        return line.tell(to, MessageType.TOURNAMENT_BYE, { currentRound, nextRound: next, timeToStart, tourInfo });
      }
      case 'ended':
        line.tell(to, MessageType.TOURNAMENT_ENDED_FOR_USER, {});
        // The app forgets the rounds of all tournaments with it.
        if (typeof to !== 'number') return;
        if (line.isAwake(to)) tellDue(to, to);
        else unheard.set(to, tournament);
    }
  };
  const tellDue = (userId: number, to: number | Connection) => {
    const due = tournaments.takeNewsFor(userId);
    if (due) tell(to, due.news, due.tournament);
  };

  /** Some news are told only once: who sleeps asks for them at the return. */
  const tellWhoIsHere = (userId: number) => line.isAwake(userId) && tellDue(userId, userId);

  tournaments.onRound(tell);
  // What was held back during a battle. Its table may wait already.
  searches.onStatus(tellWhoIsHere);
  line.on(MessageType.RECONN, (userId, _body, connection) => tellDue(userId, connection));
  // Only such screens ask for this where a result, which opens by itself, covers no payment, no form and no match.
  line.on(MessageType.ONLINE_COUNT_REQUEST, (userId, _body, connection) => {
    const ended = unheard.get(userId);
    unheard.delete(userId);
    if (ended) tell(userId, { what: 'ended' }, ended);
    const missed = tournaments.takeMissedFor(userId);
    if (missed) tell(connection, missed.news, missed.tournament);
  });
};

import type { Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { requireSession } from '../http/envelope';
import { decodeRecord, failWith, readBinary, succeedWith } from '../http/restEnvelope';
import { PAST_TOURNAMENTS, tournamentReference } from './pastTournaments';
import type { Tournament } from './Tournament';
import { pastRecord, tournamentRecord } from './tournamentRecord';

const NOT_FOUND = 'This tournament is no longer there.';

const RULES = [
  { type: 'HEADER', value: 'How a tournament goes' },
  { type: 'NUMBER', number: '1.', value: 'Join while the registration is open. Any buy-in is taken at once.' },
  { type: 'NUMBER', number: '2.', value: 'Keep the app open: each round opens its table by itself.' },
  { type: 'NUMBER', number: '3.', value: 'The best of each table goes on to the next round.' },
  { type: 'NUMBER', number: '4.', value: 'An odd player out gets a bye and goes on without playing.' },
  { type: 'HEADER', value: 'Equal scores' },
  {
    type: 'POINT',
    value:
      'These decide, in this order: fewer missed moves, more pawns home, more captures, fewer pawns lost, less time used.',
  },
  { type: 'HEADER', value: 'Money' },
  { type: 'POINT', value: 'Who leaves before the registration ends gets any buy-in back, and so does the waitlist.' },
  { type: 'POINT', value: 'A player who does not come to the table in time has lost the match.' },
];

/** The tournament list, joining and leaving. How players are called to their matches is in `roundEvents.ts`. */
export const tournamentRoutes: Feature = (world, app) => {
  const { clock, control, finishedGames, sessions, tournaments } = world;
  const signedIn = requireSession(world, 401);
  const wonReference = tournamentReference(PAST_TOURNAMENTS.won.id);
  /**
   * Returns the past tournaments of every new player. Only the won one is among the finished games: all get its date.
   */
  const pastOf = (userId: number) => {
    const won = finishedGames.of(userId).find(({ reference }) => reference === wonReference);
    return Object.values(PAST_TOURNAMENTS).map((past) =>
      pastRecord(world, past, userId, won?.startedAt ?? clock.now()),
    );
  };

  control.on('openTournament', (plan) => ({ tournamentId: tournaments.announce(plan).id }));
  control.on('cancelTournament', ({ tournamentId }) => tournaments.find(tournamentId)?.cancel());

  app.post('/api/casual/tournamentsList', signedIn, (request, response) => {
    const { userId } = response.locals;
    const isFreeApp = sessions.isFreeApp(sidOf(request));
    const records = [
      ...tournaments.listFor(userId).map((tournament) => tournamentRecord(world, tournament, userId)),
      ...pastOf(userId),
    ].filter(({ prizeInfo }) => !isFreeApp || prizeInfo?.entryFee === 0);
    succeedWith(response, 'CasualTournamentListResponse', {
      tournaments: records.map((record, sortingPosition) => ({ ...record, sortingPosition })),
    });
  });

  app.post('/api/casual/tournamentDetails', signedIn, readBinary, (request, response) => {
    const id = decodeRecord(request, 'TournamentSelectRequest')?.tournamentId;
    const tournament = tournaments.find(id);
    if (tournament) {
      return succeedWith(response, 'CasualTournament', tournamentRecord(world, tournament, response.locals.userId));
    }
    const past = pastOf(response.locals.userId).find(({ tournamentId }) => tournamentId === Number(id));
    if (past) return succeedWith(response, 'CasualTournament', past);
    failWith(response, NOT_FOUND);
  });

  const answer = (response: Response, tournament: Tournament, refusal?: string) => {
    if (refusal) return failWith(response, refusal);
    succeedWith(response, 'TournamentJoinWithdrawResponse', {
      tournamentId: tournament.id,
      state: tournament.state,
      userInfo: tournament.standingOf(response.locals.userId),
      fillRate: tournament.seats,
    });
  };
  app.post('/api/casual/tournament/join/v1', signedIn, readBinary, (request, response) => {
    const { tournamentId, seen } = decodeRecord(request, 'TournamentSelectRequest') ?? {};
    const tournament = tournaments.find(tournamentId);
    const isOffered = tournament && !(tournament.plan.fee > 0 && sessions.isFreeApp(sidOf(request)));
    if (!isOffered) return void failWith(response, NOT_FOUND);
    answer(response, tournament, tournaments.join(response.locals.userId, tournament, seen));
  });
  app.post('/api/casual/tournament/leave/v1', signedIn, readBinary, (request, response) => {
    const tournament = tournaments.find(decodeRecord(request, 'TournamentSelectRequest')?.tournamentId);
    if (!tournament) return void failWith(response, NOT_FOUND);
    answer(response, tournament, tournament.leave(response.locals.userId));
  });

  app.get('/files/app/zariViruzezeTournamentRules.json', (_request, response) => void response.json(RULES));
};

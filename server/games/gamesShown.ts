import type { Request, Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';
import type { FinishedGame } from './FinishedGames';

const isFree = ({ fee }: FinishedGame) => Object.values(fee).every((paise) => paise === 0);

/** What the asking player's edition tells of the past: the free one knows no game that was played for money. */
export function gamesShown(world: World, request: Request, { locals }: Response): FinishedGame[] {
  const games = world.finishedGames.of(locals.userId);
  return world.sessions.isFreeApp(sidOf(request)) ? games.filter(isFree) : games;
}
